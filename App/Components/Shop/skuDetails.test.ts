import { appConfig } from '../../Config/appConfig';
import { getDescriptionItemList } from './DescriptionSections';
import { getImageSource, getPriceTexts, getSkuDetails } from './skuDetails';

test.each([
  [
    'a phone with a price',
    { salePrice: { amount: 249, currency: '€' }, retailPrice: { amount: 299 } },
    [249, 299, '€'],
  ],
  ['a phone without a price', { active: true }, ['-', '-', '-']],
  ['a phone with a price of zero', { salePrice: { amount: 0, currency: '€' } }, ['-', '-', '€']],
  ['a missing phone', undefined, ['-', '-', '-']],
])('returns the prices of %s', (_, sku, expected) => {
  const { amount, retailAmount, currencySymbol } = getSkuDetails(sku);
  expect([amount, retailAmount, currencySymbol]).toEqual(expected);
});

test.each([
  ['shows the price before a reduction', 299, '299 €'],
  ['hides the previous price if only its text differs', '249.00', undefined],
])('%s', (_, previous, originalPrice) => {
  const sku = { salePrice: { amount: 249, currency: '€' }, retailPrice: { amount: previous } };
  expect(getPriceTexts(sku)).toEqual({ price: '249 €', originalPrice });
});

test('returns the URL of the largest image, or a placeholder', () => {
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
])('splits a description into sections: %j', (text, sections) =>
  expect(getDescriptionItemList(text).map(({ name, description }) => [name, description])).toEqual(sections),
);
