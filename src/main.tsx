import { createRoot } from 'react-dom/client'
import { createApp } from './app'
import './theme.css'

createRoot(document.getElementById('root')!).render(createApp())
