import { createRoot } from 'react-dom/client'
import { createApp } from './app'
import './theme.css'

export const start = () => createRoot(document.getElementById('root')!).render(createApp())
