import type { ReactNode } from 'react'
import { useSettledFirst } from '~/kit/fields/saved-together'
import type { IconShape } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import { Steps } from '~/kit/navigation/steps'
import { ModalBody } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'
import * as styles from './stepped-body.css'

interface EditorStep<Name extends string> {
  value: Name
  label: string
  icon: IconShape
  /** Something before it is missing. */
  disabled?: boolean
}

interface Props<Name extends string> {
  steps: readonly EditorStep<Name>[]
  current: Name
  /** Something new is made step by step, and a phone says how far it has come. All parts of what exists can be opened. */
  isNew: boolean
  isBusy?: boolean
  onChoose(step: Name): void
  /** The step on show. */
  children: ReactNode
}

/** Between the header and the footer of a dialog in which people set up something large. */
export function SteppedBody<Name extends string>({ steps, current, isNew, isBusy, onChoose, children }: Props<Name>) {
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const label = t('COMMON.LABELS.STEPS', 'Steps')
  const choose = useSettledFirst(onChoose)
  return (
    <div className={styles.frame} inert={isBusy}>
      {!isDesk && isNew ? (
        <div className={styles.steps}>
          <Steps
            aria-label={label}
            steps={steps.map((step) => step.label)}
            current={steps.findIndex(({ value }) => value === current)}
          />
        </div>
      ) : (
        <SideNavi breakpoint="tabletPortrait" aria-label={label} className={styles.steps}>
          {steps.map((step) => (
            <SideNaviTab
              key={step.value}
              icon={step.icon}
              isActive={step.value === current}
              disabled={isBusy || step.disabled}
              onClick={() => choose(step.value)}
            >
              {step.label}
            </SideNaviTab>
          ))}
        </SideNavi>
      )}
      {/* Each begins at its top. */}
      <ModalBody key={current} className={styles.step}>
        <div ref={takeLostFocus} tabIndex={-1} className={`${widerStack} ${styles.content}`}>
          {children}
        </div>
      </ModalBody>
    </div>
  )
}

/** What people should know before they press a button of the footer. */
export const FooterNote = ({ children }: { children?: ReactNode }) => (
  <p role="status" className={styles.note}>
    {children}
  </p>
)

/** "Next" loses it when it can't be pressed again yet. */
function takeLostFocus(step: HTMLElement | null): void {
  const { activeElement } = document
  if (activeElement === document.body || activeElement?.matches(':disabled')) step?.focus({ preventScroll: true })
}
