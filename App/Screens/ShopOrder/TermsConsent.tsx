import { ConsentRow } from '../../Components/Forms/ConsentRow';
import { openLink } from '../../Components/Web/openLink';
import { appConfig } from '../../Config/appConfig';
import { orderTexts as texts } from '../../Localisation/orderTexts';

const [before, between, after] = texts.consent;
const SENTENCE = [
  before,
  { text: texts.terms, onPress: () => openLink(appConfig.general_terms_url) },
  between,
  { text: texts.privacy, onPress: () => openLink(appConfig.flexDocuments.privacy) },
  after,
];

interface Props {
  isAccepted: boolean;
  onChange: (isAccepted: boolean) => void;
}

export const TermsConsent = ({ isAccepted, onChange }: Props) => (
  <ConsentRow sentence={SENTENCE} isChosen={isAccepted} onPress={() => onChange(!isAccepted)} />
);
