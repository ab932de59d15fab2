// Used only by the operator's other apps.
import reward from '../../Images/Animations/reward.json';
import spinnerDark from '../../Images/Animations/spinnerDark.json';
import spinnerLight from '../../Images/Animations/spinnerLight.json';
import tickDark from '../../Images/Animations/tickDark.json';
import tickLight from '../../Images/Animations/tickLight.json';

export const AnimationTypes = { reward: 'reward', spinner: 'spinner', tick: 'tick', custom: 'custom' } as const;
export type AnimationType = keyof typeof AnimationTypes;

export const AnimationTypesFiles = {
  reward: { light: reward, dark: reward },
  spinner: { light: spinnerLight, dark: spinnerDark },
  tick: { light: tickLight, dark: tickDark },
};

export const getAnimationSource = (type: AnimationType, { name }: { name: string }, source?: object) =>
  type === 'custom' ? source : AnimationTypesFiles[type][name === 'dark' ? 'dark' : 'light'];
