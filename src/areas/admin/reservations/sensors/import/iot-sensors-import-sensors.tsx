import { Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { stack, wideStack } from '~/kit/styles/arranging.css'
import { ImportedTable } from '~/parts/records/imported-table'
import { WorkbookField } from '~/parts/records/workbook-field'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { readFailure } from '~/platform/requests/failure-texts'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { escapeHtml } from '~/platform/texts/markup'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { createFailureMessage, notificationHelper } from '~/platform/toasts'
import { downloadSensorSample } from './download-sample'
import { countFaults, type ImportedSensor, type ImportedSensors, sensorColumns } from './imported-sensors'
import { createSensorImport, type SensorImport } from './sensor-import'

type Props = DialogProps<'iotSensorsImportSensors'>

/** Registers many sensors at once, as a workbook says. */
const IotSensorsImportSensors = observer(function IotSensorsImportSensors({ resolve, close, dismiss, guard }: Props) {
  const { locationId, onImportSuccess } = resolve.context
  const [sensorImport] = useState(() => createSensorImport(locationId))
  const { sensors, lookUps, hasLookUpFailed, isCorrected, isRunning } = sensorImport.state
  useEffect(() => guard(isCorrected ? askToLeave : undefined), [guard, isCorrected])

  const start = async () => {
    failure.clear()
    try {
      const count = await sensorImport.run()
      if (count > 0) {
        notificationHelper.showSuccess(
          t('RESERVATIONS.SENSOR_IMPORT.DONE', '{{count}} Sensors have been successfully imported.', { count }),
        )
        onImportSuccess()
      }
      if (sensorImport.state.sensors?.list.rows.length === 0) close(true)
    } catch (reason) {
      const said = readFailure(reason)
      failure.show(
        said
          ? escapeHtml(said)
          : t(
              'RESERVATIONS.SENSOR_IMPORT.FAILED',
              'The sensors weren’t imported. They are still here: please try again.',
            ),
      )
    }
  }
  return (
    <>
      <ModalHeader>{t('RESERVATIONS.SENSOR_IMPORT.TITLE', 'Import sensors')}</ModalHeader>
      <ModalBody className={wideStack}>
        <WorkbookField
          isFirst={!sensors}
          label={t('RESERVATIONS.SENSOR_IMPORT.FILE', 'Workbook with sensors')}
          hint={t(
            'RESERVATIONS.SENSOR_IMPORT.FILE_HINT',
            'One sensor in each row. Those without a location go to the one that you came from.',
          )}
          columns={sensorColumns}
          emptyText={t(
            'RESERVATIONS.SENSOR_IMPORT.EMPTY',
            'We did not find any sensors in your XLSX file. Please check your file and try again.',
          )}
          onRead={(rows) => void sensorImport.onFileReadComplete(rows)}
          onSample={() => void downloadSensorSample()}
        />
        {hasLookUpFailed && lookUps === 0 && (
          <LoadFailure
            text={t('RESERVATIONS.SENSOR_IMPORT.NOT_LOOKED_UP', 'Not all ids in the workbook could be looked up.')}
            onTryAgain={() => void sensorImport.lookUpAgain()}
          />
        )}
        {!sensors && lookUps > 0 && <Skeleton height={96} />}
        {sensors && <Preview sensorImport={sensorImport} sensors={sensors} />}
      </ModalBody>
      <ModalFooter>
        {sensors && (
          <Button category="blindSubtle" disabled={isRunning} onClick={() => void sensorImport.onFileReadComplete([])}>
            {t('COMMON.ACTIONS.CLEAR', 'Clear')}
          </Button>
        )}
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!sensorImport.isReady()} loading={isRunning} onClick={() => void start()}>
          {t('COMMON.ACTIONS.IMPORT', 'Import')}
        </Button>
      </ModalFooter>
    </>
  )
})
export default IotSensorsImportSensors

const failure = createFailureMessage()

interface PreviewProps {
  sensorImport: SensorImport
  sensors: ImportedSensors
}

const Preview = observer(function Preview({ sensorImport, sensors }: PreviewProps) {
  const { rows, faultyRows } = sensors.list
  const { storedCount } = sensorImport.state
  return (
    <>
      <div role="status" className={stack}>
        {rows.some(({ details }) => details.isLeftOut) && (
          <p>
            {t(
              'RESERVATIONS.SENSOR_IMPORT.LEFT_OUT',
              '{{count | one: # sensor is | other: # sensors are}} registered. The server didn’t take those below. Perhaps their identifiers are known already.',
              { count: storedCount },
            )}
          </p>
        )}
        <p>
          {faultyRows.length > 0
            ? t('RESERVATIONS.IMPORT.FAULTY', 'To correct, here or in the workbook: {{faults}}', {
                faults: countFaults(faultyRows),
              })
            : t('RESERVATIONS.SENSOR_IMPORT.READY', 'Ready to import: {{count | one: # sensor | other: # sensors}}', {
                count: rows.length,
              })}
        </p>
      </div>
      <ImportedTable
        aria-label={t('RESERVATIONS.SENSOR_IMPORT.ROWS', 'Sensors in the workbook')}
        rows={sensors}
        getFields={({ details }) => ['name', 'identifier', ...details.faultyColumns]}
        describe={(row) => describe(row, sensorImport)}
        menuFor={() => [
          { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: Trash2, isNegative: true },
        ]}
        onAction={(row) => sensors.remove(row)}
      />
    </>
  )
})

/** The names of what the row names by ids. */
function describe(row: ImportedSensor, { known, locationOf }: SensorImport): string {
  const { resourceId, driverId, serialNumber, manufacturer, model } = row.values
  return listFacts([
    known.places.find(resourceId)?.name,
    known.locations.find(locationOf(row))?.name,
    known.drivers.find(driverId)?.name,
    [manufacturer, model].filter(Boolean).join(' '),
    serialNumber,
  ])
}
