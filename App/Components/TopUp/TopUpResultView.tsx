import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { Colors, Fonts, IS_SMALL_DEVICE } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { Notice } from '../Notices/Notice';

interface Props {
  type: 'success' | 'error' | 'warning';
  boldTitle?: string;
  /** May hold bold parts. */
  textLineOne?: ReactNode;
  textLineTwo?: string;
  buttonText: string;
  /** Told the answer where the survey is offered. */
  onButtonClick: (response?: 'Yes' | 'No') => void;
  /** The operator would like a few questions answered: two buttons take the place of the one. */
  showTnpsData?: boolean;
  tnpsMessage?: string;
}

/** How something that was done in the sheet has ended. */
export const TopUpResultView = (props: Props) => {
  const { type, boldTitle, textLineOne, textLineTwo, buttonText, onButtonClick, showTnpsData, tnpsMessage } = props;
  return (
    <Notice
      kind={type === 'success' ? 'success' : 'error'}
      title={boldTitle}
      text={
        <>
          {textLineOne}
          {textLineTwo && `\n\n${textLineTwo}`}
        </>
      }
      action={
        showTnpsData
          ? { text: texts.answerSurvey, onPress: () => onButtonClick('Yes') }
          : { text: buttonText, onPress: () => onButtonClick() }
      }
      picture={showTnpsData && IS_SMALL_DEVICE ? <Image source={Images.icSuccess} style={styles.small} /> : undefined}
      secondAction={showTnpsData ? { text: texts.notNow, onPress: () => onButtonClick('No') } : undefined}
    >
      {showTnpsData && <Text style={styles.question}>{tnpsMessage}</Text>}
    </Notice>
  );
};

const styles = StyleSheet.create({
  // The question must be read without scrolling.
  question: {
    ...Fonts.quorvel.light,
    fontSize: IS_SMALL_DEVICE ? 17 : 22,
    lineHeight: IS_SMALL_DEVICE ? 22 : 28,
    textAlign: 'center',
    color: Colors.qlMineshaft,
  },
  small: { width: 36, height: 36, marginBottom: -12 },
});
