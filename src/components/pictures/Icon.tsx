/*
 * Turns the app's own icon names into drawings, taken from the Lucide library and from the app's
 * assets, and hands the chosen one to `SvgIcon`, which sees to size, box and colour. The table of
 * drawings is the one source of the names: the type of valid names is read from its keys, so a
 * name without a drawing doesn't compile.
 */
import Activity from 'lucide-react-native/icons/activity';
import BicepsFlexed from 'lucide-react-native/icons/biceps-flexed';
import Candy from 'lucide-react-native/icons/candy';
import ChartColumn from 'lucide-react-native/icons/chart-column';
import ChartSpline from 'lucide-react-native/icons/chart-spline';
import Diameter from 'lucide-react-native/icons/diameter';
import Droplet from 'lucide-react-native/icons/droplet';
import Droplets from 'lucide-react-native/icons/droplets';
import Flame from 'lucide-react-native/icons/flame';
import Gauge from 'lucide-react-native/icons/gauge';
import Heart from 'lucide-react-native/icons/heart';
import HeartPulse from 'lucide-react-native/icons/heart-pulse';
import ListTree from 'lucide-react-native/icons/list-tree';
import Mountain from 'lucide-react-native/icons/mountain';
import PersonArmsSpread from 'lucide-react-native/icons/person-arms-spread';
import PersonCycling from 'lucide-react-native/icons/person-cycling';
import PersonEllipse from 'lucide-react-native/icons/person-ellipse';
import PersonHeight from 'lucide-react-native/icons/person-height';
import Ruler from 'lucide-react-native/icons/ruler';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import Shuffle from 'lucide-react-native/icons/shuffle';
import Sparkles from 'lucide-react-native/icons/sparkles';
import TestTube from 'lucide-react-native/icons/test-tube';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import TriangleDashed from 'lucide-react-native/icons/triangle-dashed';
import TriangleRight from 'lucide-react-native/icons/triangle-right';
import UserRoundCog from 'lucide-react-native/icons/user-round-cog';
import UserRoundGroup from 'lucide-react-native/icons/user-round-group';
import UserRoundStethoscope from 'lucide-react-native/icons/user-round-stethoscope';
import Zap from 'lucide-react-native/icons/zap';

import { BodyScale, BodyScalePercent, DropletMinus, DropletPlus, Hip, Waist } from '@/assets/icons/body';
import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { SvgIcon, type SvgIconProps } from './SvgIcon';

/**
 * `satisfies` checks that each value is a drawing yet keeps the exact keys; with a plain
 * `Record<string, IconDrawing>` as its type, `IconType` would accept any string. Names may share a
 * drawing: `weight` and `weightOutlined` both show `BodyScale`.
 */
const drawings = {
  groupEqual: UserRoundGroup,
  automaticGroup: UserRoundCog,
  shoppingCart: ShoppingCart,
  aiGroup: Sparkles,
  rpmAtThreshold: Gauge,
  hiLowBlocks: ChartColumn,
  hills: Mountain,
  crossTraining: Shuffle,
  burnOut: Flame,
  ffm: PersonArmsSpread,
  bfm: PersonEllipse,
  cardioAdvancedProfile: ChartSpline,
  muscleMass: BicepsFlexed,
  muscleMassOutlined: BicepsFlexed,
  bloodPressure: Activity,
  cholesterol: Droplets,
  weight: BodyScale,
  weightOutlined: BodyScale,
  weightPercFatMass: BodyScalePercent,
  powerAtThresholdCycling: PersonCycling,
  glucose: Candy,
  haemoglobin: Droplet,
  hdl: DropletPlus,
  ldl: DropletMinus,
  height: PersonHeight,
  triglycerides: TestTube,
  waist: Waist,
  hip: Hip,
  heartRateMax: HeartPulse,
  heartRateRest: Heart,
  power: Zap,
  avg: Diameter,
  peak: TrendingUp,
  gradientMax: TriangleRight,
  gradientRest: TriangleDashed,
  doctor: UserRoundStethoscope,
  ruler: Ruler,
  subtask: ListTree,
} satisfies Record<string, IconDrawing>;

/**
 * Follows the table by itself: a new entry is a valid name at once, and a removed one makes its
 * users fail to compile, among them the ids in `MeasurementUtils`.
 */
export type IconType = keyof typeof drawings;

/**
 * `icon` is left out because the name decides the drawing; the other settings of `SvgIcon` stay
 * open to the caller.
 */
export interface IconProps extends Omit<SvgIconProps, 'icon'> {
  type: IconType;
}

/** The icon of a measurement, a contact group or a kind of task, by its name. */
export function Icon({ type, ...svgIconProps }: IconProps) {
  // With nothing but a `type`, the defaults of `SvgIcon` hold: the bare drawing, 32 points wide.
  return <SvgIcon icon={drawings[type]} {...svgIconProps} />;
}
