import { observer } from 'mobx-react-lite'
import { DialogFrameContext } from '~/kit/overlays/dialog-parts'
import { CheckpointSteps } from '~/parts/checkpoints/checkpoint-steps'
import { visitorKioskHelper } from './kiosk-session'
import { KioskStepFrame } from './step-parts'
import * as styles from './reception.css'

/** What somebody reads or agrees to before they come in, one after the other. */
export const VisitorsKioskCheckpoints = observer(function VisitorsKioskCheckpoints() {
  const { checkpoints } = visitorKioskHelper.getSession()
  return (
    <KioskStepFrame>
      {checkpoints && (
        <div className={styles.step}>
          <section ref={takeFocus} tabIndex={-1} className={styles.checkpoint} aria-labelledby={frame.titleId}>
            <DialogFrameContext value={frame}>
              <CheckpointSteps store={checkpoints} guard={doNothing} />
            </DialogFrameContext>
          </section>
        </div>
      )}
    </KioskStepFrame>
  )
})

const frame = { titleId: 'checkpoint', hasCloseButton: false }
const doNothing = () => {}

/** As the titles of the other steps do, unless there is something to type. */
function takeFocus(step: HTMLElement | null): void {
  if (!step?.contains(document.activeElement)) step?.focus()
}
