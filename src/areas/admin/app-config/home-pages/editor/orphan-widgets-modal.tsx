import { useState } from 'react'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { getWidgetNameByType } from '~/data/theme/widget-labels'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { findLeavingColumns } from './column-changes'

/** What becomes of the widgets whose column goes. */
export default function HomepageOrphanWidgetsModal({
  resolve: {
    model: { columns, widgets, newColCount },
  },
  close,
  dismiss,
}: DialogProps<'homepageOrphanWidgetsModal'>) {
  const leaving = findLeavingColumns(columns.length, newColCount)
  const orphans = widgets.filter(({ columnIndex }) => leaving.includes(columnIndex))
  const names = arrayToLabel(
    orphans.map((widget) => translatedText(widget, 'name') || getWidgetNameByType(widget.type)),
  )
  const staying = columns.flatMap((column, index) => (leaving.includes(index) ? [] : [{ column, index }]))
  const [target, setTarget] = useState(String(staying[0]?.index ?? -1))
  return (
    <>
      <ModalHeader>{t('APPCONFIG.HOMEPAGE.ORPHANS.TITLE', 'What becomes of these widgets?')}</ModalHeader>
      <ModalBody className={wideStack}>
        <p>
          {t('APPCONFIG.HOMEPAGE.ORPHANS.TEXT', 'With fewer columns, there is no place anymore for {{names}}.', {
            names,
          })}
        </p>
        <RadioGroup
          aria-label={t('APPCONFIG.HOMEPAGE.ORPHANS.TITLE', 'What becomes of these widgets?')}
          options={[
            ...staying.map(({ column, index }) => ({
              value: String(index),
              label: t('APPCONFIG.HOMEPAGE.ORPHANS.MOVE', 'Move to “{{name}}”', {
                name: translatedText(column, 'name') || homepageHelper.getDefaultColName(newColCount, index),
              }),
            })),
            { value: '-1', label: t('APPCONFIG.HOMEPAGE.ORPHANS.DELETE', 'Delete') },
          ]}
          value={target}
          onChange={setTarget}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button category={target === '-1' ? 'destructive' : 'primary'} onClick={() => close(Number(target))}>
          {target === '-1' ? t('COMMON.ACTIONS.DELETE', 'Delete') : t('COMMON.ACTIONS.MOVE', 'Move')}
        </Button>
      </ModalFooter>
    </>
  )
}
