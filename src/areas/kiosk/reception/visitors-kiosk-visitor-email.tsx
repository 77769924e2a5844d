import { observer } from 'mobx-react-lite'
import { type FormEvent, useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { validateEmail } from '~/platform/texts/typed-texts'
import { KioskKeyboard } from './kiosk-keyboard'
import { visitorKioskHelper } from './kiosk-session'
import * as styles from './reception.css'

/** Who they are, by their address. Only the next step looks it up. */
export const VisitorsKioskVisitorEmail = observer(function VisitorsKioskVisitorEmail() {
  const { verification, noreservation } = visitorKioskHelper.getSession()
  const [email, setEmail] = useState(verification?.email ?? '')
  const field = useRef<HTMLInputElement>(null)
  const address = email.trim()
  const validEmail = validateEmail(address)
  const onNextClick = (event: FormEvent) => {
    event.preventDefault()
    if (!validEmail) return
    visitorKioskHelper.updateSession({ verification: { email: address } })
    visitorKioskHelper.goNext()
  }
  return (
    <form className={styles.emailStep} autoComplete="off" onSubmit={onNextClick}>
      <div className={styles.ask}>
        <h1 className={styles.title}>Who are you?</h1>
        <p className={styles.lead}>
          {noreservation ? 'Type your email address.' : 'Use the address that got the invitation.'}
        </p>
      </div>
      <div className={styles.line}>
        <Input
          ref={field}
          className={`email ${styles.largeInput}`}
          aria-label="Email address"
          placeholder="name@example.com"
          dir="ltr"
          // The keyboards of tablets offer what earlier guests have typed.
          inputMode="none"
          autoComplete="off"
          autoCapitalize="off"
          spellCheck={false}
          autoFocus
          value={email}
          onChange={({ target }) => setEmail(target.value)}
        />
        <Button type="submit" className={styles.huge} disabled={!validEmail}>
          That’s me
        </Button>
      </div>
      <KioskKeyboard field={field} onChange={setEmail} />
    </form>
  )
})
