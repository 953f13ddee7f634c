import { type ComponentType, StrictMode } from 'react'
import { createRoot } from 'react-dom/client'
import '../src/theme.css'

// Every file in a folder below shows one component or one kind of chart: gallery.html?show=charts/doughnut
const pieces = import.meta.glob<{ default: ComponentType }>('./*/*.tsx')
const names = Object.keys(pieces).map((path) => path.slice(2, -4))
const name = new URLSearchParams(location.search).get('show') ?? ''
const root = createRoot(document.getElementById('root')!)

if (names.includes(name)) {
  const { default: Piece } = await pieces[`./${name}.tsx`]()
  root.render(
    <StrictMode>
      <Piece />
    </StrictMode>,
  )
} else {
  root.render(
    <ul>
      {names.map((each) => (
        <li key={each}>
          <a href={`?show=${each}`}>{each}</a>
        </li>
      ))}
    </ul>,
  )
}
