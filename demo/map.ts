/*
 * Answers address and position lookups from the customers' places and a fixed set of streets, and
 * draws map tiles showing the same streets. Both lookups lean on distance and nearestStreet, so
 * one list of places decides what is known, what it is called and where it is drawn.
 */
import { type Fields, textOf } from './form'
import { escapeText } from './pictures'
import type { Place } from './records'
import { places } from './sample/words'
import type { Company } from './store'

type Point = Pick<Place, 'lat' | 'lon'>

/**
 * Dropping the first three characters leaves the bare road name, which answerMap searches for in
 * addresses and drawTile writes on the map.
 */
const streets = places.map(([city, street, lat, lon]) => ({ city, street, road: street.slice(3), lat, lon }))

/** Stands in for the map service, which knows the customers' addresses and the streets where they lie. */
export function answerMap({ customers }: Company, path: string, fields: Fields) {
  if (path === 'v3/geocode/geo') {
    const address = textOf(fields.address)
    // An exact customer address wins; otherwise the first street whose road name occurs in the
    // text is used.
    const customer = customers.find(({ place }) => place.address === address)
    const found = customer?.place ?? streets.find(({ road }) => address.includes(road))
    return { status: '1', geocodes: found ? [{ ...cityAt(found), location: `${found.lon},${found.lat}` }] : [] }
  }
  if (path === 'v3/geocode/regeo') {
    // Longitude comes first in this text, as in the location given above. Unreadable numbers
    // become NaN, fail the 30 km test below and are answered as unknown.
    const [lon, lat] = textOf(fields.location).split(',').map(Number)
    const at = { lat, lon }
    const door = customers.find(({ place }) => distance(at, place) < 50)
    const street = nearestStreet(at)
    const address = door?.place.address ?? `${street.city}市${street.street}附近`
    const isKnown = distance(at, street) < 30_000
    // Empty lists stand where texts would be when the nearest street is 30 km away or more.
    return {
      status: '1',
      regeocode: { formatted_address: isKnown ? address : [], addressComponent: isKnown ? cityAt(at) : { city: [] } },
    }
  }
  return { status: '0', info: 'SERVICE_NOT_AVAILABLE' }
}

/**
 * Without a start value, reduce needs at least one street.
 */
const nearestStreet = (point: Point) =>
  streets.reduce((nearest, street) => (distance(point, street) < distance(point, nearest) ? street : nearest))

function cityAt(point: Point) {
  const { city } = nearestStreet(point)
  // Shanghai is named as the province and its city stays an empty list. A place outside these
  // provinces would need a case of its own here.
  if (city === '上海') return { province: '上海市', city: [] }
  return { province: city === '苏州' ? '江苏省' : '浙江省', city: `${city}市` }
}

/** Metres between two points that lie near each other. */
export function distance(one: Point, other: Point) {
  // Metres per degree of latitude. A degree of longitude shrinks with the cosine: at 30° north,
  // 0.01° is about 1113 m northwards but 964 m eastwards.
  const metres = 111_320
  const east = (one.lon - other.lon) * Math.cos((one.lat * Math.PI) / 180)
  return Math.hypot((one.lat - other.lat) * metres, east * metres)
}

const tileSize = 256

/** One picture of the map: blocks of houses, and the streets that have a name. */
export function drawTile(z: number, x: number, y: number): string {
  // Width of the whole world in pixels, doubling with each zoom level. At z = 1 it is 512, so
  // longitude 0 lies at 256, the left edge of tile x = 1.
  const world = tileSize * 2 ** z
  const toX = (lon: number) => Math.round(((lon + 180) / 360) * world - x * tileSize)
  const toY = (lat: number) =>
    Math.round((0.5 - Math.asinh(Math.tan((lat * Math.PI) / 180)) / Math.PI / 2) * world - y * tileSize)

  // Steps of 64 starting at 32 continue evenly across tile borders: 224 is followed by 256 + 32 =
  // 288.
  const alleys = [32, 96, 160, 224].map((at) => `M0 ${at}H256M${at} 0V256`).join('')
  const roads = streets.map(({ road, lat, lon }) => {
    const [left, right, top] = [toX(lon - 0.03), toX(lon + 0.03), toY(lat)]
    return top < -20 || top > tileSize + 20 || left > tileSize || right < 0
      ? ''
      : `<path d="M${left} ${top}H${right}" stroke="#f7dc8f" stroke-width="12"/>
         <text x="${toX(lon)}" y="${top + 4}">${escapeText(road)}</text>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${tileSize}" height="${tileSize}">
    <rect width="100%" height="100%" fill="#eef0ea"/>
    <path d="${alleys}" stroke="#fff" stroke-width="5"/>
    <g font-family="sans-serif" font-size="11" fill="#776" text-anchor="middle">${roads.join('')}</g>
  </svg>`
}
