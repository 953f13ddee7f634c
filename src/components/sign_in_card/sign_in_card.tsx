import type { ReactNode } from 'react'
import { Button } from '../../toolkit/controls/button'
import { Form } from '../../toolkit/form/form'
import type { FormKey } from '../../toolkit/form/form_key'
import logo from '../pictures/images/login_logo.svg'
import styles from './sign_in_card.module.css'

interface Props<V extends object> {
  readonly formKey: FormKey<V>
  readonly submitText: string
  /** The words on the button while the request runs. */
  readonly busy: string | false
  readonly onSubmit: () => void
  /** Other ways to go on, below the button. */
  readonly links?: ReactNode
  readonly children: ReactNode
}

/** A white panel with the fields of someone who is not signed in yet. */
export const SignInCard = <V extends object>(props: Props<V>) => {
  const { formKey, submitText, busy, onSubmit, links, children } = props
  return (
    <Form formKey={formKey} className={styles.card}>
      {children}
      <Button onClick={onSubmit} busy={busy}>
        {submitText}
      </Button>
      {links && <footer>{links}</footer>}
    </Form>
  )
}

/** The same as a screen of its own, with a greeting. */
export const WelcomeCard = <V extends object>({ children, ...card }: Props<V>) => (
  <main className={styles.whole}>
    <SignInCard {...card}>
      <header className={styles.welcome}>
        <img src={logo} alt="" />
        <h1>Hello!</h1>
        <p>欢迎使用VelmoroCRM，{'\n'}专业数据管家，让您客户无忧！</p>
      </header>
      {children}
    </SignInCard>
  </main>
)
