import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { visitorKioskHelper } from './kiosk-session'
import * as styles from './reception.css'

/** What a step shows, unless the tablet is busy for the guest or can't go on. */
export const KioskStepFrame = observer(function KioskStepFrame({ children }: { children?: ReactNode }) {
  const { error, progressMsg } = visitorKioskHelper.getSession()
  if (error) return <ErrorPanel />
  return progressMsg === undefined ? children : <Waiting key={progressMsg} message={progressMsg} />
})

/** The step's name, which screen readers say as soon as it is there. */
export function StepTitle({ className = styles.title, children }: { className?: string; children: ReactNode }) {
  const title = useRef<HTMLHeadingElement>(null)
  useEffect(() => title.current?.focus(), [])
  return (
    <h1 ref={title} tabIndex={-1} className={className}>
      {children}
    </h1>
  )
}

const ErrorPanel = observer(function ErrorPanel() {
  const { error } = visitorKioskHelper.getSession()
  if (!error) return null
  const { error: title, description, tryAgain } = error
  return (
    <MessageStep title={title}>
      <p role="alert">{description}</p>
      {tryAgain ? (
        <Button className={styles.huge} onClick={tryAgain}>
          Try again
        </Button>
      ) : (
        <Button className={styles.huge} onClick={visitorKioskHelper.leave}>
          Done
        </Button>
      )}
    </MessageStep>
  )
})

/** For what can't be settled here, or not yet. The picture shows who helps. */
export const MessageStep = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className={styles.step}>
    <section className={styles.message}>
      <div className={styles.picture}>
        <img className={styles.filling} src="images/lgcta/desk-dude.svg" alt="" />
      </div>
      <div className={styles.messageWords}>
        <StepTitle>{title}</StepTitle>
        {children}
      </div>
    </section>
  </div>
)

/** Milliseconds after which people wonder. */
const patience = 15_000

function Waiting({ message }: { message: string }) {
  const [isLong, setIsLong] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), patience)
    return () => clearTimeout(timer)
  }, [])
  return (
    <div className={styles.waiting} role="status">
      <Spinner size="large" />
      <p>{message}</p>
      {isLong && <p>It takes longer than usual. Please stay a moment.</p>}
    </div>
  )
}

/** Seconds for which a last screen stays. */
const lastLook = 20

/** Goes back to the start by itself when nobody needs the screen any more. */
export function useLastLook(isOver = true): void {
  useEffect(() => {
    if (!isOver) return undefined
    const timer = setTimeout(visitorKioskHelper.leave, lastLook * 1000)
    return () => clearTimeout(timer)
  }, [isOver])
}
