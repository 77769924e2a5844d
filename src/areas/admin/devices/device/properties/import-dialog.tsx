import { useState } from 'react'
import type { PropertyChange } from '~/data/devices/device-configuration'
import { deviceService } from '~/data/devices/device-service'
import { Button } from '~/kit/buttons/button'
import { SpreadsheetDrop } from '~/kit/fields/spreadsheet-drop'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { useProblem } from '~/kit/overlays/use-problem'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { readFailure } from '~/platform/requests/failure-texts'
import { t } from '~/platform/texts/texts'
import { propertyColumns, readProperties } from './property-files'

/** Sets properties of a display as a spreadsheet has them, such as one that was saved from another display. */
export default function ImportPropertiesDialog({
  resolve: { deviceId },
  close,
  dismiss,
}: DialogProps<'dvcImportPropertiesModal'>) {
  const [properties, setProperties] = useState<PropertyChange[]>()
  const [isSaving, setIsSaving] = useState(false)
  const [error, setError] = useProblem()
  const number = properties?.length ?? 0

  const save = async () => {
    setIsSaving(true)
    setError(undefined)
    try {
      await deviceService.upsertDeviceProperties(deviceId, properties ?? [])
      close()
    } catch (failure) {
      setError(readFailure(failure) ?? t('DEVICES.PROPERTIES.IMPORT_FAILED', 'Nothing was changed. Please try again.'))
    }
    setIsSaving(false)
  }
  return (
    <>
      <ModalHeader>{t('DEVICES.PROPERTIES.IMPORT', 'Import properties')}</ModalHeader>
      <ModalBody className={wideStack}>
        <SpreadsheetDrop
          label={t('DEVICES.PROPERTIES.FILE', 'Spreadsheet')}
          hint={t(
            'DEVICES.PROPERTIES.FILE_HINT',
            'As the export writes it. Inherited properties are left out, and those that it doesn’t name stay as they are.',
          )}
          error={error}
          columns={propertyColumns}
          onRead={(rows) => {
            setError(undefined)
            setProperties(readProperties(rows))
          }}
        />
        <p role="status">
          {properties &&
            (number === 0
              ? t('DEVICES.PROPERTIES.FILE_EMPTY', 'There is no property in it that could be set here.')
              : t('DEVICES.PROPERTIES.FILE_READ', 'Properties in it: {{names}}', {
                  names: properties.map(({ key }) => key).join(', '),
                }))}
        </p>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={number === 0} loading={isSaving} onClick={() => void save()}>
          {t('COMMON.ACTIONS.IMPORT', 'Import')}
        </Button>
      </ModalFooter>
    </>
  )
}
