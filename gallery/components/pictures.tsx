import { Picture } from '../../src/components/pictures/picture'

const files = import.meta.glob('../../src/components/pictures/images/**/*.svg', { eager: true, query: '?url' })
const names = Object.keys(files).map((path) => path.replace(/^.*\/images\/(.+)\.svg$/, 'assets/images/$1.png'))

export default function Pictures() {
  return (
    <main style={{ height: '100%', overflow: 'auto', padding: 12, background: 'var(--sheet)' }}>
      <p style={{ display: 'flex', flexWrap: 'wrap', gap: 12, margin: 0 }}>
        {names.map((name) => (
          <Picture key={name} name={name} size={25} />
        ))}
      </p>
      <p style={{ display: 'flex', gap: 12, color: 'var(--primary)' }}>
        {['home', 'office', 'analyse', 'menu', 'user'].map((tab) => (
          <span key={tab} style={{ color: tab === 'home' ? undefined : '#9e9e9e' }}>
            <Picture name={`assets/images/tabbar/${tab}${tab === 'home' ? '' : 'Select'}.png`} size={24} tinted />
          </span>
        ))}
      </p>
      <p>
        未知：
        <Picture name="assets/images/unknown.png" size={24} />
      </p>
      <Picture name="assets/images/login_logo.png" size={214} />
      <Picture name="assets/images/default_avatar.png" size={72} />
      <Picture name="assets/images/no.png" size={200} />
    </main>
  )
}
