import { InputBlock } from './BlockTextInput';
import { ImagePicker } from './ImagePicker';
import { Label, Nav } from './Label';
import { Picker } from './Picker';
import { Radio } from './Radio';
import { DescSwitch, Switch } from './Switch';
import { TagPicker } from './TagPicker';
import { Wrapper } from './Wrapper';

/** The rows that forms are put together from. They show what the form hands in and report every change. */
export const FormBlocks = {
  InputBlock,
  Label,
  Nav,
  Switch,
  DescSwitch,
  Picker,
  TagPicker,
  Radio,
  ImagePicker,
  Wrapper,
};
