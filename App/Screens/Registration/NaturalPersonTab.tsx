import { Heading } from '../../Components/Controls/Heading';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';
import { DocumentRow } from './DocumentRow';
import { TabPage } from './TabPage';

export function NaturalPersonTab() {
  const texts = useRegistrationLocaleTexts();
  const idType = useAppSelector(PrepaidRegSelectors.selectRoIdCode);
  return (
    <TabPage>
      <Heading size="subheading">{texts.prepaid_screen_tab1_subtitle}</Heading>
      <DocumentRow
        title={texts.prepaid_screen_tab1_choice1}
        choice={{ documentType: 'CI', idType, personType: 'PF' }}
      />
    </TabPage>
  );
}
