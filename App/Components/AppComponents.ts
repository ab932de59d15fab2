// What screens of several features draw with, under one name each. A part that is heavy, or belongs to a later
// feature's screens, joins as a `lazyComponent`: whatever stands here is part of every start.
export { BackgroundView } from './BackgroundView';
export { CollapsibleComponent } from './Controls/CollapsibleComponent';
export { CustomButton } from './Controls/CustomButton';
export { LocalizedText } from './Controls/LocalizedText';
export { ProgressBarComponent } from './Controls/ProgressBarComponent';
export { QLButton } from './Controls/QLButton';
export { RadioButton } from './Controls/RadioButton';
export { Calender } from './Forms/Calender';
export { DashboardHeader } from './Frame/DashboardHeader';
export { IdentitySelector } from './Identity/IdentitySelector';
export { IdentitySelectorButton } from './Identity/IdentitySelectorButton';
export { Loading } from './Notices/Loading';
export { Card } from './Tiles/Card';
export { CardComponent } from './Tiles/CardComponent';
export { DefaultCellViewer } from './Tiles/DefaultCellViewer';
