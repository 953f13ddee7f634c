import { Circle, Control, DivIcon, LatLngBounds, Map as LeafletMap, Marker, TileLayer } from 'leaflet'
import 'leaflet/dist/leaflet.css'
import type { Point } from './coordinates'
import styles from './map_view.module.css'
import { type Position, position } from './position'

interface MapMarker extends Point {
  readonly name: string
  /** Stands below the name when the marker is tapped. */
  readonly detail: string
}

interface Options {
  /** Address of the map's pictures, with {z}, {x} and {y}. */
  readonly tiles: string
  /** Names their source, in a corner of the map. */
  readonly credit: string
  readonly markers: readonly MapMarker[]
}

/** Shows a map with all the markers, and the phone's own place if it can tell. Gives the way to take it away. */
export function showMap(element: HTMLElement, { tiles, credit, markers }: Options): () => void {
  element.classList.add(styles.map)
  const map = new LeafletMap(element, { attributionControl: false, zoomControl: false, maxZoom: 18 })
  new TileLayer(tiles, { attribution: credit }).addTo(map)
  new Control.Attribution({ position: 'bottomleft', prefix: false }).addTo(map)
  new Control.Zoom({ position: 'bottomright', zoomInTitle: '放大', zoomOutTitle: '缩小' }).addTo(map)
  map.fitBounds(new LatLngBounds(markers.map(at)), {
    maxZoom: 15,
    padding: [32, 48],
    animate: false,
  })
  for (const marker of markers) addMarker(map, marker, markers)

  let isShown = true
  void position.current().then((own) => {
    if (isShown && typeof own === 'object') addOwnPlace(map, own)
  })
  return () => {
    isShown = false
    map.remove()
  }
}

const at = ({ lat, lon }: Point): [number, number] => [lat, lon]

const pin = new DivIcon({
  className: styles.pin,
  html: '<svg viewBox="0 0 24 32" aria-hidden="true"><path d="M12 0a12 12 0 0 0-12 12c0 8 12 20 12 20s12-12 12-20a12 12 0 0 0-12-12z"/><circle cx="12" cy="12" r="5"/></svg>',
  iconSize: [30, 40],
  iconAnchor: [15, 40],
  popupAnchor: [0, -34],
})

function addMarker(map: LeafletMap, own: MapMarker, all: readonly MapMarker[]) {
  const marker = new Marker(at(own), { icon: pin }).addTo(map)
  marker.getElement()?.setAttribute('aria-label', [own.name, own.detail].filter(Boolean).join('，'))
  // Pins that cover each other are told together: a finger cannot choose between them.
  const placeOf = (one: MapMarker) => map.latLngToContainerPoint(at(one))
  const isCovered = (other: MapMarker) => other !== own && placeOf(other).distanceTo(placeOf(own)) < 20
  marker.bindPopup(() => cardOf([own, ...all.filter(isCovered)]), { maxWidth: 260, closeButton: false })
}

function cardOf(markers: readonly MapMarker[]) {
  const card = document.createElement('ul')
  card.className = styles.card
  for (const { name, detail } of markers) {
    const row = card.appendChild(document.createElement('li'))
    row.appendChild(document.createElement('b')).textContent = name
    row.appendChild(document.createElement('span')).textContent = detail
  }
  return card
}

function addOwnPlace(map: LeafletMap, own: Position) {
  new Circle(at(own), { radius: own.accuracy, weight: 1, interactive: false }).addTo(map)
  const icon = new DivIcon({ className: styles.own, iconSize: [16, 16] })
  new Marker(at(own), { icon, interactive: false, keyboard: false }).addTo(map)
}
