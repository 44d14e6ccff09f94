import Svg, { Path } from 'react-native-svg';

/** Points from the list of rules up to its field and hides the box's border where it stands on it. */
export function TooltipTriangle() {
  return (
    <Svg width={26} height={22}>
      <Path d="M6.6 9 L13 0 L19.4 9 L19.4 9.5 L6.6 9.5 Z" fill="white" />
      <Path d="M6.6 9 L13 0 L19.4 9" fill="none" stroke="#979797" strokeWidth={0.75} />
    </Svg>
  );
}
