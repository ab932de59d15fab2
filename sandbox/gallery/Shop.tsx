/*
 * Gallery page for the shop components, fed with small hand-made data in place of real offers and
 * products. The samples keep no state. Those that need the full width and a white background are
 * set on a `Stage`.
 */
import { DescriptionSections } from '../../App/Components/Shop/DescriptionSections';
import { LoadingPlaceholder } from '../../App/Components/Shop/LoadingPlaceholder';
import { Sections } from '../../App/Components/Shop/Sections';
import { StockLine } from '../../App/Screens/Shop/StockLine';
import { BenefitLines } from '../../App/Screens/ShopPlans/BenefitLines';
import { BodyText, Part, Stage } from './Part';

/**
 * Builds the smallest product the line accepts here. `sold out` and `to come` are both inactive
 * and differ only in the attribute name, `preorder`.
 */
const renderStock = (active?: boolean, attributeName = '') => (
  <StockLine product={{ name: '', productAttributes: [{ attributeName }], defaultSku: { active } }} />
);

/**
 * One text per kind of benefit, nine in all, each wrapped as a `Benefit` attribute below. The last
 * is a plain word that resembles none of the others.
 */
const BENEFITS = [
  ...['NELIMITAT internet', '100 GB internet', '10 GB roaming', '300 minute', 'Viteze 5G', 'Beneficii de weekend'],
  ...['Prioritate în rețea', 'NETFLIX 3 luni', 'Altceva'],
];

/**
 * The first long description alternates titles and HTML between `,_,_,` marks, giving two
 * sections; the second has no mark and stays one text.
 */
export const Shop = () => (
  <>
    <Part
      name="BenefitLines"
      states={{
        'all icons': (
          <BenefitLines
            offer={{
              productAttributes: BENEFITS.map((attributeValue) => ({ attributeName: 'Benefit', attributeValue })),
            }}
          />
        ),
      }}
    />
    <Part
      name="StockLine"
      isInRow
      states={{
        'in stock': renderStock(true),
        'sold out': renderStock(false),
        'to come': renderStock(false, 'preorder'),
      }}
    />
    <Part
      name="DescriptionSections"
      states={{
        'several sections': (
          <Stage>
            <DescriptionSections longDescription="Pe scurt,_,_,<p>Ecran <b>OLED</b></p>,_,_,În cutie,_,_,<p>Un cablu</p>" />
          </Stage>
        ),
        'one text': (
          <Stage>
            <DescriptionSections longDescription="<p>Ecran <b>OLED</b></p>" />
          </Stage>
        ),
      }}
    />
    <Part
      name="Sections"
      states={{
        'with an element next to the title': (
          <Stage>
            <Sections
              sections={[{ name: 'Producator', aside: <BodyText>2</BodyText>, content: <BodyText>Zefir</BodyText> }]}
            />
          </Stage>
        ),
      }}
    />
    <Part name="LoadingPlaceholder" states={{ 'two cards': <LoadingPlaceholder number={2} /> }} />
  </>
);
