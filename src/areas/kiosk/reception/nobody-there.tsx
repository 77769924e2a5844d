import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { text } from '~/kit/styles/text.css'
import { visitorKioskHelper } from './kiosk-session'
import * as styles from './reception.css'

/** Seconds without a touch after which the tablet asks, and then for how long it waits for an answer. */
const [patience, lastCall] = [45, 15]

/** Whoever walks away leaves nothing behind for the next guest. */
export const NobodyThere = observer(function NobodyThere() {
  return visitorKioskHelper.getStep() === 'welcome' ? null : <Watch />
})

function Watch() {
  const [isAsking, setIsAsking] = useState(false)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>
    let hiding: ReturnType<typeof setTimeout>
    const begin = () => {
      clearTimeout(timer)
      clearTimeout(hiding)
      // Not at once: the tap would reach what lies below.
      hiding = setTimeout(() => setIsAsking(false), 300)
      timer = setTimeout(() => {
        setIsAsking(true)
        timer = setTimeout(visitorKioskHelper.leave, lastCall * 1000)
      }, patience * 1000)
    }
    begin()
    const ending = new AbortController()
    for (const sign of ['pointerdown', 'keydown', 'input']) {
      document.addEventListener(sign, begin, { capture: true, signal: ending.signal })
    }
    return () => {
      clearTimeout(timer)
      clearTimeout(hiding)
      ending.abort()
    }
  }, [])

  if (!isAsking) return null
  return (
    // An open dialog makes everything else dead.
    <div className={styles.question} role="alertdialog" aria-labelledby="still-there" data-react-aria-top-layer="true">
      <div className={styles.questionCard}>
        <h2 id="still-there" className={text.heading2}>
          Are you still there?
        </h2>
        <p>If not, this screen goes back to the start.</p>
        <Button className={styles.huge} autoFocus>
          Yes, go on
        </Button>
      </div>
    </div>
  )
}
