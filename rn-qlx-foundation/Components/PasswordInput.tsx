// Used only by the operator's other apps.
import { useState } from 'react';
import { getThemeImages, useTheme } from './FoundationTheme';
import { labels } from './labels';
import { TextField, type TextFieldProps } from './TextField';

type Props = Partial<TextFieldProps>;

export function PasswordInput({ onChangeText, ...rest }: Props) {
  const { name, colors } = useTheme(rest.theme);
  const { baseColor, baseColorTwo, labelTextColor } = colors.textInput.default;
  const images = getThemeImages(name);
  const [isHidden, setHidden] = useState(true);
  return (
    <TextField
      label="Password"
      baseColor={baseColor}
      tintColor={labelTextColor}
      textColor={baseColorTwo}
      autoCapitalize="none"
      autoCorrect={false}
      leftIconName={images.ic_password_key}
      secureTextEntry={isHidden}
      rightIconName={isHidden ? images.ic_show_password_insights : images.ic_hide_password}
      rightIconLabel={isHidden ? labels.showPassword : labels.hidePassword}
      showRightIcon
      rightIconPress={() => setHidden(!isHidden)}
      {...rest}
      onChangeText={(text) => onChangeText?.(text)}
    />
  );
}
