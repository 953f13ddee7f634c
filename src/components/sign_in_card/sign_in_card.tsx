import type { ComponentProps, ReactNode } from 'react'
import { Button } from '../../toolkit/controls/button'
import { Form } from '../../toolkit/form/form'
import logo from '../pictures/images/login_logo.svg'
import styles from './sign_in_card.module.css'

interface Props extends Pick<ComponentProps<typeof Form>, 'formKey'> {
  readonly submitText: string
  /** The words on the button while the request runs. */
  readonly busy: string | false
  readonly onSubmit: () => void
  /** Other ways to go on, below the button. */
  readonly links?: ReactNode
  readonly children: ReactNode
}

/** A white panel with the fields of someone who is not signed in yet. */
export const SignInCard = ({ formKey, submitText, busy, onSubmit, links, children }: Props) => (
  <Form formKey={formKey} className={styles.card}>
    {children}
    <Button onClick={onSubmit} busy={busy}>
      {submitText}
    </Button>
    {links && <footer>{links}</footer>}
  </Form>
)

/** The same as a screen of its own, with a greeting. */
export const WelcomeCard = ({ children, ...card }: Props) => (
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
