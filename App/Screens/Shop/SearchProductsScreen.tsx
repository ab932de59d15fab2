import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { BackButton } from '../../Components/Controls/BackAndCloseButtons';
import { ChoiceList } from '../../Components/Forms/ChoiceList';
import { SearchField } from '../../Components/Forms/SearchField';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { shopTexts as texts } from '../../Localisation/shopTexts';
import type { RouteParams } from '../../Navigation/routeParams';
import { CatalogActions, type Suggestion } from '../../Store/catalog';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors, Spacing } from '../../Theme/AppTheme';

const { dispatch } = store;

const openProduct = ({ name }: Suggestion) => dispatch(CatalogActions.navigateToProductDetails(name));

const clearSuggestions = () => void dispatch(CatalogActions.searchTypeAheadAttempt(''));

// Defined outside the component, so that typing doesn't re-render the list.
const keyOf = ({ id, name }: Suggestion) => `${id ?? name}`;
const rowOf = ({ name }: Suggestion) => ({ title: name });

export const SearchProductsScreen = withPageTracker(function SearchProductsScreen() {
  const navigation = useNavigation<NativeStackNavigationProp<Pick<RouteParams, 'ProductListingScreen'>>>();
  // Deferred, so that typing stays responsive.
  const suggestions = useDeferredValue(useAppSelector(({ catalog }) => catalog.suggestions));
  const [text, setText] = useState('');
  const change = (newText: string) => {
    setText(newText);
    dispatch(CatalogActions.searchTypeAheadAttempt(newText.trim()));
  };
  useEffect(() => clearSuggestions, []);

  return (
    <>
      <WhiteHeader isHidden />
      <ScreenContainer background={Colors.qlWhite}>
        <View style={styles.top}>
          <BackButton size={25} onPress={() => navigation.popTo('ProductListingScreen')} />
          <SearchField
            autoFocus
            value={text}
            onChangeText={change}
            placeholder={texts.search}
            hasSearchIcon={false}
            returnKeyType="done"
          />
        </View>
        {suggestions && (
          <ChoiceList
            items={suggestions}
            keyOf={keyOf}
            rowOf={rowOf}
            mark="arrow"
            searchText={suggestions[0]?.name}
            empty={texts.noneFound}
            onChoose={openProduct}
          />
        )}
      </ScreenContainer>
    </>
  );
}, 'SearchProductsScreen');

const styles = StyleSheet.create({
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 4,
    paddingRight: Spacing.screen,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: Colors.qlIron,
  },
});
