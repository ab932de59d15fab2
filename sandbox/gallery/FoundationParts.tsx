import { useState } from 'react';
import { View } from 'react-native';
import { FoundationTheme, QLButton, QLText, setupContentTranslationObject } from 'rn-qlx-foundation';
import { Collapsible } from 'rn-qlx-foundation/Components/Accordion/Collapsible';
import { AlertMessage } from 'rn-qlx-foundation/Components/AlertMessage';
import { CategoryFilter } from 'rn-qlx-foundation/Components/CategoryFilter';
import { Dropdown } from 'rn-qlx-foundation/Components/Dropdown/Dropdown';
import { ErrorText, HorizontalErrorText } from 'rn-qlx-foundation/Components/ErrorText';
import { ImageHeader } from 'rn-qlx-foundation/Components/ImageHeader';
import { LinkButton } from 'rn-qlx-foundation/Components/LinkButton';
import { FullScreenOverlay } from 'rn-qlx-foundation/Components/Overlays/FullScreenOverlay';
import { OverlayModal, OverlayTypes } from 'rn-qlx-foundation/Components/Overlays/OverlayModal';
import { PasswordInput } from 'rn-qlx-foundation/Components/PasswordInput';
import { ReadMoreText } from 'rn-qlx-foundation/Components/ReadMoreText';
import { ScrollableTabs } from 'rn-qlx-foundation/Components/ScrollableTabs';
import { SectionHeader } from 'rn-qlx-foundation/Components/SectionHeader';
import { SelectionDot } from 'rn-qlx-foundation/Components/SelectionDot';
import { Stepper } from 'rn-qlx-foundation/Components/Stepper';
import { TextField } from 'rn-qlx-foundation/Components/TextField';
import { ThemedCheckBox } from 'rn-qlx-foundation/Components/ThemedCheckBox';
import { DynamicTimeLine } from 'rn-qlx-foundation/Components/Timeline/DynamicTimeLine';
import { WheelSelector } from 'rn-qlx-foundation/Components/Wheel/WheelSelector';
import { BothThemes } from './BothThemes';

const { getThemeImages, Images, TypesList, useTheme } = FoundationTheme;
const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16 } as const;
const LONG =
  'Poți plăti factura cu cardul, din aplicație, sau la orice magazin. Plata ajunge în cont în cel mult două zile lucrătoare, iar noi îți trimitem un mesaj de confirmare. Dacă ai plătit mai mult, diferența rămâne pentru factura următoare.';
const AMOUNTS = [5, 6, 7, 8, 9, 10, 15, 20].map((value) => ({ value, gift: value === 10 }));
setupContentTranslationObject({ shop_addons_see_all_categories: 'toate' });
const PLANS = ['Quo 5', 'Quo 8', 'Quo 12', 'Quo 20', 'Quo Nelimitat', 'Quo Familie'].map((label) => ({
  value: label,
  label,
  disabled: label === 'Quo 8',
}));

export const FoundationParts = () => (
  <>
    <BothThemes title="Collapsible">
      <Sections />
    </BothThemes>
    <BothThemes title="Steps">
      <Steps />
    </BothThemes>
    <BothThemes title="Timeline">
      <View style={{ minHeight: 330 }}>
        <DynamicTimeLine
          steps={[
            { id: 'sim', title: 'Introdu cartela' },
            { id: 'restart', title: 'Repornește telefonul' },
            { id: 'call', title: 'Sună un prieten' },
          ]}
          initialActiveSections={[0]}
          renderStepBody={({ onNextStep, onSkipStep, onPreviousStep, index }) => (
            <View style={{ padding: 15, gap: 10 }}>
              <QLText>Urmează pașii de pe ecran.</QLText>
              <View style={row}>
                <QLButton title="Continuă" onPress={onNextStep} style={{ paddingHorizontal: 15 }} />
                <LinkButton title="Sari peste" onPress={onSkipStep} textStyle={{ color: '#999999' }} />
                {index > 0 && <LinkButton title="Înapoi" onPress={onPreviousStep} textStyle={{ color: '#999999' }} />}
              </View>
            </View>
          )}
        />
      </View>
    </BothThemes>
    <BothThemes title="Wheel">
      <Wheel />
      <WheelSelector wheelValues={[{ value: 10, gift: true }]} singleValue currency="€" defaultSelectedIndex={0} />
    </BothThemes>
    <BothThemes title="Fields">
      <TextField label="Nume" hint="Ca în actul de identitate" />
      <TextField label="Cod poștal" defaultValue="12" error="Codul are șase cifre" />
      <PasswordInput label="Parolă" />
      <Plans />
    </BothThemes>
    <BothThemes title="Choices">
      <Choices />
    </BothThemes>
    <BothThemes title="Messages">
      <ErrorText errorMessage="Nu am găsit numărul." subErrorMessage="Verifică cifrele și încearcă din nou." />
      <HorizontalErrorText errorMessage="Codul a expirat. Cere altul." />
      <View style={{ height: 73, marginHorizontal: -15 }}>
        <AlertMessage isVisible icon="icTickSolvedWhite" alertMessage="Plata a fost înregistrată" />
      </View>
      <ReadMoreText text={LONG} numberOfLines={2} showMoreText="Vezi mai mult" showLessText="Vezi mai puțin" />
    </BothThemes>
    <BothThemes title="Section header">
      <Headers />
    </BothThemes>
    <BothThemes title="Tabs">
      <Tabs />
    </BothThemes>
    <BothThemes title="Overlays">
      <Overlays />
    </BothThemes>
  </>
);

function Sections() {
  const [type, setType] = useState<'primary' | 'secondary'>('primary');
  const text = (words: string) => <QLText type={type === 'secondary' ? type : undefined}>{words}</QLText>;
  return (
    <View style={{ marginHorizontal: -15, gap: 15, backgroundColor: type === 'primary' ? undefined : '#990000' }}>
      <Collapsible
        type={type}
        items={[
          { title: 'Cartela', icon: Images.ic_sim, content: text('Cartela este activă.') },
          { title: 'Recompense', icon: Images.ic_rewards, isBlinking: true, content: text('Ai două puncte.') },
          { title: 'Conexiune', icon: Images.ic_settings, status: 2, content: text('Se verifică…') },
        ]}
      />
      <QLButton
        type="secondary"
        title="Other look"
        style={{ margin: 15 }}
        onPress={() => setType(type === 'primary' ? 'secondary' : 'primary')}
      />
    </View>
  );
}

function Steps() {
  const [step, setStep] = useState(1);
  return (
    <>
      <Stepper steps={['Date', 'Livrare', 'Plată'].map((i18nKey) => ({ i18nKey }))} activeStepIndex={step} />
      <QLButton type="secondary" title="Next step" onPress={() => setStep((step + 1) % 4)} />
    </>
  );
}

function Wheel() {
  const [amount, setAmount] = useState<string | number>(7);
  return (
    <>
      <WheelSelector
        wheelValues={AMOUNTS}
        currency="€"
        defaultSelectedIndex={2}
        onValueChange={({ value }) => setAmount(value)}
      />
      <QLText testID="wheel_amount">{`Chosen: ${amount}`}</QLText>
    </>
  );
}

function Plans() {
  const [plan, setPlan] = useState<string>();
  return (
    <>
      <Dropdown
        items={PLANS}
        selectedValue={plan}
        onChange={({ value }) => setPlan(value)}
        placeholder="Alege planul"
      />
      <Dropdown items={PLANS} selectedValue="Quo 12" onChange={() => {}} placeholder="" isDisabled />
    </>
  );
}

function Choices() {
  const [chosen, setChosen] = useState(0);
  const [isOn, setOn] = useState(true);
  const [categories, setCategories] = useState<readonly (string | number)[]>([]);
  return (
    <>
      <View style={row}>
        {[0, 1, 2].map((each) => (
          <SelectionDot
            key={each}
            accessibilityLabel={`Choice ${each}`}
            selected={each === chosen}
            onPress={() => setChosen(each)}
          />
        ))}
        <ThemedCheckBox accessibilityLabel="Agree" value={isOn} onValueChange={setOn} />
        <ThemedCheckBox accessibilityLabel="Disabled" value disabled />
      </View>
      <CategoryFilter
        filterData={[
          { id: 7, name: 'telefoane' },
          { id: 8, name: 'tablete' },
          { id: 9, name: 'căști și boxe' },
        ]}
        selectedCategories={categories}
        setSelectedCategories={(id) => setCategories(id === undefined ? [] : [id])}
      />
      <CategoryFilter isLoading />
    </>
  );
}

function Headers() {
  const theme = useTheme();
  return (
    <>
      <SectionHeader
        theme={theme}
        title="Beneficii"
        rightText="Vezi toate"
        rightIcon={getThemeImages(theme.name).ic_chevron_right_red}
        subtitle="Ce primești în fiecare lună"
      />
      <View style={{ height: 214, marginHorizontal: -15, overflow: 'hidden' }}>
        <ImageHeader image={Images.background_waves_red} title="Oferte" showBack />
      </View>
    </>
  );
}

function Tabs() {
  const [selected, setSelected] = useState('');
  return (
    <>
      <QLText>{`Selected: ${selected}`}</QLText>
      <View style={{ height: 100, marginHorizontal: -15 }}>
        <ScrollableTabs data={['Apeluri', 'Mesaje', 'Date']} onSelectedTab={setSelected}>
          {['Apeluri', 'Mesaje', 'Date'].map((page) => (
            <ScrollableTabs.Tab key={page}>
              <QLText style={{ padding: 15 }}>{`Pagina ${page}`}</QLText>
            </ScrollableTabs.Tab>
          ))}
        </ScrollableTabs>
      </View>
      <View style={{ height: 60, marginHorizontal: -15 }}>
        <ScrollableTabs
          scrollable
          initialActiveTab={1}
          data={['Recomandate', 'Telefoane', 'Tablete', 'Accesorii', 'Internet'].map((label) => ({ label }))}
          onSelectedTab={({ label }) => setSelected(label)}
        />
      </View>
    </>
  );
}

function Overlays() {
  const [type, setType] = useState<(typeof OverlayTypes)[keyof typeof OverlayTypes]>('centered');
  const [isVisible, setVisible] = useState(false);
  const [variant, setVariant] = useState(0);
  const close = () => setVisible(false);
  return (
    <>
      {Object.values(OverlayTypes).map((each) => (
        <QLButton
          key={each}
          type="secondary"
          title={`Overlay: ${each}`}
          onPress={() => {
            setType(each);
            setVisible(true);
          }}
        />
      ))}
      <OverlayModal
        type={type}
        isVisible={isVisible}
        title="Bine ai venit"
        description="Ai la îndemână facturile, opțiunile și reîncărcările tale."
        image={Images.kiru}
        buttonTitle="Începe"
        onButtonPress={close}
        onClosePress={close}
        backgroundImage={type === 'card' ? Images.background_waves_red : undefined}
        closeIcon={type === 'centered' ? undefined : Images.ic_close_white}
      />
      <FullScreenOverlay type={TypesList[variant]} isAnimated showHeader style={{ height: 200 }}>
        <QLButton title="Next variant" onPress={() => setVariant((variant + 1) % 3)} style={{ margin: 20 }} />
      </FullScreenOverlay>
    </>
  );
}
