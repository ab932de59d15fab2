// Used only by the operator's other apps.
import { useRef, useState } from 'react';
import {
  type LayoutRectangle,
  Modal,
  Pressable,
  type ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { translate } from '../contentTranslation';
import { Fonts, type ThemeOverrides } from '../FoundationTheme';
import { labels } from '../labels';
import { DropdownField } from './DropdownField';
import { DropdownList, type DropdownOption } from './DropdownList';

interface Props<T extends DropdownOption> {
  items: readonly T[];
  selectedValue?: string;
  onChange: (item: T) => void;
  placeholder: string;
  accessibilityLabel?: string;
  getLabel?: (item: T) => string;
  isDisabled?: boolean;
  theme?: ThemeOverrides;
}

const LIST_HEIGHT = 265; // five rows

export function Dropdown<T extends DropdownOption>({
  items,
  selectedValue,
  onChange,
  placeholder,
  accessibilityLabel = placeholder,
  getLabel = ({ label = '' }) => label,
  isDisabled = false,
  theme,
}: Props<T>) {
  const { height: screenHeight } = useWindowDimensions();
  const field = useRef<View>(null);
  const list = useRef<ScrollView>(null);
  const rows = useRef<Record<number, number>>({});
  const [fieldLayout, setFieldLayout] = useState<LayoutRectangle>(); // window coordinates of the field while the list is open
  const open = () => field.current?.measureInWindow((x, y, width, height) => setFieldLayout({ x, y, width, height }));
  const close = () => setFieldLayout(undefined);

  const position = items.findIndex(({ value }) => value === selectedValue);
  const selectedItem =
    position < 0 ? { label: null, value: null } : { label: getLabel(items[position]), value: items[position].value };
  const showSelected = () => list.current?.scrollTo({ y: rows.current[position] ?? 0, animated: false });
  return (
    <>
      <DropdownField
        ref={field}
        label={selectedItem.label ?? placeholder}
        accessibilityLabel={accessibilityLabel}
        selectedItem={selectedItem}
        isVisible={fieldLayout !== undefined}
        isDisabled={isDisabled}
        opacity={isDisabled ? 0.4 : undefined}
        toggle={fieldLayout ? close : open}
        theme={theme}
      />
      {fieldLayout && (
        <Modal
          aria-label={translate(accessibilityLabel)}
          transparent
          supportedOrientations={['portrait', 'landscape']} // otherwise iOS turns the app upright
          animationType="fade"
          onShow={showSelected}
          onRequestClose={close}
        >
          <Pressable accessibilityLabel={labels.close} style={StyleSheet.absoluteFill} onPress={close} />
          <View
            style={[
              styles.list,
              { left: fieldLayout.x, width: fieldLayout.width },
              getListPosition(fieldLayout, screenHeight),
            ]}
          >
            <DropdownList
              items={items}
              selectedItem={selectedItem}
              getLabel={getLabel}
              onSelectItem={(item) => {
                close();
                onChange(item);
              }}
              dropdownCoordinates={rows.current}
              activeLabelStyle={Fonts.type.bold}
              flatListRef={list}
              theme={theme}
            />
          </View>
        </Modal>
      )}
    </>
  );
}

/** Places the list below the field, or above it if there isn't enough room. */
function getListPosition({ y, height }: LayoutRectangle, screenHeight: number) {
  const spaceBelow = screenHeight - y - height;
  return spaceBelow < LIST_HEIGHT && y > spaceBelow ? { bottom: screenHeight - y + 10 } : { top: y + height };
}

const styles = StyleSheet.create({ list: { position: 'absolute', maxHeight: LIST_HEIGHT } });
