// What screens of several features draw with, under one name each. A part that is heavy, or belongs to a later
// feature's screens, joins as a `lazyComponent`: whatever stands here is part of every start.
export { BackgroundView } from './BackgroundView';
export { Calender } from './Calender';
export { Card } from './Card';
export { CardComponent } from './CardComponent';
export { CollapsibleComponent } from './CollapsibleComponent';
export { CustomButton } from './CustomButton';
export { DashboardHeader } from './DashboardHeader';
export { DefaultCellViewer } from './DefaultCellViewer';
export { Loading } from './Loading';
export { LocalizedText } from './LocalizedText';
export { ProgressBarComponent } from './ProgressBarComponent';
export { QLButton } from './QLButton';
export { RadioButton } from './RadioButton';
