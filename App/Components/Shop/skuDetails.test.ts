import { appConfig } from '../../Config/appConfig';
import { getDescriptionItemList } from './DescriptionSections';
import { getImageSource, getPriceTexts, getSkuDetails } from './skuDetails';

test.each([
  ['a price', { salePrice: { amount: 249, currency: '€' }, retailPrice: { amount: 299 } }, [249, 299, '€']],
  ['no price', { active: true }, ['-', '-', '-']],
  ['a price of nothing', { salePrice: { amount: 0, currency: '€' } }, ['-', '-', '€']],
  ['no phone', undefined, ['-', '-', '-']],
])('what a phone costs: %s', (_, sku, shown) => {
  const { amount, retailAmount, currencySymbol } = getSkuDetails(sku);
  expect([amount, retailAmount, currencySymbol]).toEqual(shown);
});

test.each([
  ['shows the price before a reduction', 299, '299 €'],
  ['hides the previous price if only its text differs', '249.00', undefined],
])('%s', (_, previous, originalPrice) => {
  const sku = { salePrice: { amount: 249, currency: '€' }, retailPrice: { amount: previous } };
  expect(getPriceTexts(sku)).toEqual({ price: '249 €', originalPrice });
});

test('the largest picture, by its path on the server of pictures', () => {
  const sizes = { '40x40': '/010/a.png', '144x144': '/010/b.png' };
  expect(getImageSource(sizes)).toEqual({ uri: `${appConfig.pictures_url}/010/b.png` });
  expect(getImageSource({})).toBe(getImageSource());
});

test.each([
  ['<p>Un text</p>', [['', '<p>Un text</p>']]],
  [
    'Ecran,_,_,\n <b>OLED</b>,_,_,Cutie,_,_,<p> Cablu </p>',
    [
      ['Ecran', '<b>OLED</b>'],
      ['Cutie', '<p> Cablu </p>'],
    ],
  ],
  ['Ecran,_,_,OLED,_,_,Rest', [['Ecran', 'OLED']]],
])('the sections of %j', (text, sections) =>
  expect(getDescriptionItemList(text).map(({ name, description }) => [name, description])).toEqual(sections),
);
