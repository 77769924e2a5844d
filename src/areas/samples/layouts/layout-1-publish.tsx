/*
 * Gathers samples of things that open, close or hold the focus. Three ready-made examples are
 * drawn from their title and component, followed by a date range and a focus trap that are defined
 * here.
 */
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { FocusTrap } from '~/kit/layout/focus-trap'
import { PageSection } from '~/kit/layout/page-parts'
import { OvPresetDateRange, type PresetDateRangeValue } from '~/kit/pickers/preset-date-range'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { example as dates } from '../kit/examples/dates'
import { example as dialogs } from '../kit/examples/dialogs'
import { example as feedback } from '../kit/examples/feedback'

/** What opens and closes: toasts, dialogs, panes and date pickers. */
export default function LayoutSamplesControler1Publish() {
  // The title doubles as the React key, so the three examples need different titles.
  return (
    <>
      {[feedback, dialogs, dates].map(({ title, Example }) => (
        <PageSection key={title} title={title}>
          <Example />
        </PageSection>
      ))}
      <PageSection title={t('SAMPLES.LAYOUTS.RANGE', 'A stretch of time')}>
        <Range />
      </PageSection>
      <PageSection title={t('SAMPLES.LAYOUTS.TRAP', 'Tab goes round in here')}>
        <Trap />
      </PageSection>
    </>
  )
}

/**
 * Keeps the chosen range in its own state, so picking dates redraws this part and not the whole
 * page. Null means that nothing is chosen yet.
 */
function Range() {
  const [value, setValue] = useState<PresetDateRangeValue | null>(null)
  return (
    <OvPresetDateRange label={t('SAMPLES.LAYOUTS.REPORT', 'Days of the report')} value={value} onChange={setValue} />
  )
}

/**
 * Escape only shows a message here; the trap itself stays in place.
 */
const Trap = () => (
  <FocusTrap onEscape={() => notificationHelper.showInfo(t('SAMPLES.LAYOUTS.ESCAPE', 'You pressed Escape.'))}>
    <Input label={t('SAMPLES.LAYOUTS.SEATS', 'Seats')} type="number" />
    <Button category="blind">{t('SAMPLES.LAYOUTS.LAST', 'The last stop')}</Button>
  </FocusTrap>
)
