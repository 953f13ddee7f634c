/** A colour is a 32-bit number, 0xAARRGGBB. */
export type Color = number

export const transparent: Color = 0x00000000
export const white: Color = 0xffffffff
export const black: Color = 0xff000000

export const defaultPalette: readonly Color[] = [
  0xff355c7d, 0xffc06c84, 0xfff67280, 0xfff8b195, 0xff74b49b, 0xff00a8b5, 0xff494ca2, 0xffffcd60, 0xfffff0db,
  0xffeeeeee,
]

export const paletteColor = (palette: readonly Color[], index: number): Color => {
  const colors = palette.length ? palette : defaultPalette
  return colors[index % colors.length]
}

/** The colour with another alpha; its own is dropped, not multiplied. */
export const withOpacity = (color: Color, opacity: number): Color =>
  ((Math.round(255 * Math.min(Math.max(opacity, 0), 1)) << 24) | (color & 0xffffff)) >>> 0

export const css = (color: Color) =>
  `rgba(${(color >>> 16) & 255},${(color >>> 8) & 255},${color & 255},${(color >>> 24) / 255})`

/** Black or white, whichever reads better on the colour. */
export function getSaturationColor(color: Color): Color {
  const brightness = (299 * ((color >>> 16) & 255) + 587 * ((color >>> 8) & 255) + 114 * (color & 255)) / 1000
  return Math.round(brightness) < 128 ? white : black
}

const light = {
  brightness: 'light' as 'light' | 'dark',
  axisLabelColor: 0xff686868,
  axisTitleColor: 0xff424242,
  axisLineColor: 0xffb5b5b5,
  majorGridLineColor: 0xffdbdbdb,
  minorGridLineColor: 0xffeaeaea,
  majorTickLineColor: 0xffb5b5b5,
  minorTickLineColor: 0xffd6d6d6,
  chartTitleColor: 0xff424242,
  titleBackgroundColor: transparent,
  legendLabelColor: 0xff353535,
  crosshairLineColor: 0xff4f4f4f,
  crosshairFillColor: 0xff4f4f4f,
  crosshairLabelColor: 0xffe5e5e5,
  tooltipFillColor: 0xbf000816,
  tooltipLabelColor: white,
  selectionRectFillColor: 0x1929abe2,
  selectionRectStrokeColor: 0xff29abe2,
  selectionTooltipConnectorLineColor: 0xff4f4f4f,
}

export type ChartTheme = Readonly<typeof light>

const dark: ChartTheme = {
  brightness: 'dark',
  axisLabelColor: 0xfff2f2f2,
  axisTitleColor: white,
  axisLineColor: white,
  majorGridLineColor: 0xff464a56,
  minorGridLineColor: 0xff464a56,
  majorTickLineColor: 0xffbfbfbf,
  minorTickLineColor: 0xff969696,
  chartTitleColor: white,
  titleBackgroundColor: transparent,
  legendLabelColor: white,
  crosshairLineColor: white,
  crosshairFillColor: white,
  crosshairLabelColor: black,
  tooltipFillColor: white,
  tooltipLabelColor: black,
  selectionRectFillColor: 0x4cffd939,
  selectionRectStrokeColor: white,
  selectionTooltipConnectorLineColor: 0xff969696,
}

export const chartThemes = { light, dark } as const
