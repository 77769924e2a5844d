import { X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { useFocusVisible } from 'react-aria/useFocusVisible'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { useTranslations } from '~/kit/translations'
import { isComplete, type DrawingDraft } from './drawing-tool'
import * as styles from './floor-plan-editor.css'
import type { PlanTools } from './plan-tools'

/** Says what to do next while somebody draws, and ends it. */
export const DrawingHint = observer(function DrawingHint({ tools }: { tools: PlanTools }) {
  const { translate } = useTranslations()
  const { isFocusVisible } = useFocusVisible()
  const { draft } = tools.drawing.state
  const hint = useRef<HTMLDivElement>(null)
  const isDrawing = draft !== undefined
  useEffect(() => {
    if (isDrawing) focusPlanBefore(hint.current)
  }, [isDrawing])
  if (!draft) return null

  const leaveTo = (act: () => void) => () => {
    focusPlanBefore(hint.current)
    act()
  }
  return (
    <div ref={hint} className={styles.hint}>
      <p role="status" className={styles.words}>
        {isFocusVisible ? sayForKeys(draft, translate) : sayForFingers(draft, translate)}
      </p>
      {isComplete(draft) && (
        <Button size="small" category="secondary" onClick={leaveTo(tools.drawing.complete)}>
          {translate('Finish')}
        </Button>
      )}
      <IconButton
        size="small"
        category="icon"
        icon={X}
        aria-label={translate('Stop drawing')}
        onClick={leaveTo(tools.drawing.cancel)}
      />
    </div>
  )
})

/** There, keys draw. The buttons here go away when they are pressed, and would take the keyboard along. */
function focusPlanBefore(hint: HTMLElement | null) {
  const plan = hint?.previousElementSibling
  if (plan instanceof HTMLElement) plan.focus({ preventScroll: true })
}

type Translate = ReturnType<typeof useTranslations>['translate']

function sayForFingers(draft: DrawingDraft, translate: Translate): string {
  const { kind, corners, isNext } = draft
  if (kind === 'point') return isNext ? translate('Tap where the next one is') : translate('Tap where it is')
  if (kind === 'path') {
    if (corners.length === 0) return translate('Tap where the way begins')
    return isComplete(draft) ? translate('Tap the last point again to finish') : translate('Tap where it leads')
  }
  if (corners.length > 0) {
    return isComplete(draft) ? translate('Tap the first corner to finish') : translate('Tap the next corner')
  }
  return isNext
    ? translate('Drag across the next one, or tap its corners')
    : translate('Drag across it, or tap its corners')
}

function sayForKeys({ kind, corners }: DrawingDraft, translate: Translate): string {
  if (corners.length > 0) return translate('Space sets the next corner, Enter finishes')
  if (kind === 'path') return translate('Arrow keys move the cross, Space begins a way there')
  return translate('Enter puts it into the middle, arrow keys move it from there')
}
