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
  textLineOne?: ReactNode;
  textLineTwo?: string;
  buttonText: string;
  /** Receives the user's choice if a survey is offered. */
  onButtonClick: (answer?: 'Yes' | 'No') => void;
  /** Offers a survey: two buttons replace the usual one. */
  showTnpsData?: boolean;
  tnpsMessage?: string;
}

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
      image={showTnpsData && IS_SMALL_DEVICE ? <Image source={Images.icSuccess} style={styles.small} /> : undefined}
      secondAction={showTnpsData ? { text: texts.notNow, onPress: () => onButtonClick('No') } : undefined}
    >
      {showTnpsData && <Text style={styles.question}>{tnpsMessage}</Text>}
    </Notice>
  );
};

const styles = StyleSheet.create({
  // Small enough that the question is visible without scrolling.
  question: {
    ...Fonts.quorvel.light,
    fontSize: IS_SMALL_DEVICE ? 17 : 22,
    lineHeight: IS_SMALL_DEVICE ? 22 : 28,
    textAlign: 'center',
    color: Colors.qlMineshaft,
  },
  small: { width: 36, height: 36, marginBottom: -12 },
});
