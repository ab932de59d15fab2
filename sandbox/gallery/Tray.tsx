import { AssociateService } from '../../App/Components/Tiles/AssociateService';
import { TrayHoc } from '../../App/Components/Tray/TrayHoc';
import { trayContent } from '../content/tray.ts';
import { nothing, Part, Stage } from './Part';

const tray = (data: typeof trayContent.ebu) => (
  <Stage height={700} color="#f7f7f7">
    <TrayHoc
      data={data}
      componentList={{ AssociateService }}
      onPressKiru={nothing}
      onPressTrayItem={(_, open) => open()}
      onPressSubTrayItems={nothing}
    />
  </Stage>
);

/** The menus at the foot of the dashboard. */
export const Tray = () => (
  <Part name="TrayHoc" states={{ 'two tabs': tray(trayContent.postpaid), 'four tabs': tray(trayContent.ebu) }} />
);
