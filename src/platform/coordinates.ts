/** A place on the map: degrees of latitude and longitude. */
export interface Point {
  readonly lat: number
  readonly lon: number
}

const axis = 6_378_245
const flatness = 0.006_693_421_622_965_943

const inRadians = (degrees: number) => (degrees * Math.PI) / 180

/** Chinese maps are drawn a few hundred metres off. Makes a point of such a map from a point that a phone measured. */
export function toMapPoint(measured: Point): Point {
  const { lat, lon } = measured
  if (lon < 72.004 || lon > 137.8347 || lat < 0.8293 || lat > 55.8271) return measured // Abroad maps are true.
  const x = lon - 105
  const y = lat - 35
  const waves = (angle: number, ...sizes: [height: number, width: number][]) =>
    sizes.reduce((sum, [height, width]) => sum + (height * Math.sin((angle * Math.PI) / width) * 2) / 3, 0)

  const common = 0.1 * x * y + waves(x, [20, 1 / 6], [20, 1 / 2])
  const north = -100 + 2 * x + 3 * y + 0.2 * y * y + 0.2 * Math.sqrt(Math.abs(x)) + common
  const east = 300 + x + 2 * y + 0.1 * x * x + 0.1 * Math.sqrt(Math.abs(x)) + common
  const northWaves = waves(y, [20, 1], [40, 3], [160, 12], [320, 30])
  const eastWaves = waves(x, [20, 1], [40, 3], [150, 12], [300, 30])

  const bend = 1 - flatness * Math.sin(inRadians(lat)) ** 2
  const metresNorth = inRadians((axis * (1 - flatness)) / bend ** 1.5)
  const metresEast = inRadians((axis / Math.sqrt(bend)) * Math.cos(inRadians(lat)))
  return { lat: lat + (north + northWaves) / metresNorth, lon: lon + (east + eastWaves) / metresEast }
}

/** Metres from one point to another. */
export function distanceBetween(one: Point, other: Point): number {
  const north = Math.sin(inRadians(other.lat - one.lat) / 2)
  const east = Math.sin(inRadians(other.lon - one.lon) / 2)
  const part = north ** 2 + Math.cos(inRadians(one.lat)) * Math.cos(inRadians(other.lat)) * east ** 2
  return 2 * 6_371_000 * Math.asin(Math.sqrt(part))
}
