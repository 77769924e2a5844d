import { Trash2 } from 'lucide-react'
import { observable, runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { downloadService } from '~/data/downloads/download-service'
import { Button } from '~/kit/buttons/button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { Skeleton } from '~/kit/feedback/skeleton'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { stack, wideStack } from '~/kit/styles/arranging.css'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { ImportedTable } from '~/parts/records/imported-table'
import { WorkbookField } from '~/parts/records/workbook-field'
import { type DialogProps, modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { readRefusal } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { NoBuilding } from '../place/no-building'
import { countRows, describeRow } from './described-places'
import { createErrorMessage, type ImportedPlaces, importPlaces } from './imported-places'
import { createKnownPlaces } from './known-places'
import { createPlaceImport } from './place-import'
import { workbookColumns } from './workbook-columns'
import { hasOutsideCalendars } from './written-places'

/** Makes and changes many places at once, as a workbook says. */
export default function ReservationImportResourceModal(dialog: DialogProps<'reservationImportResourceModal'>) {
  const title = t('RESERVATIONS.RESOURCES.IMPORT', 'Import from a workbook')
  if (dialog.resolve.noBuilding) return <NoBuilding title={title} onLeave={() => void dialog.dismiss('cancel')} />
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <PlaceImport {...dialog} />
    </>
  )
}

const { Building, Floor } = RAZEnums.NetworkType

const PlaceImport = observer(function PlaceImport({
  resolve: { currentLocation },
  answerWith,
  dismiss,
  guard,
}: DialogProps<'reservationImportResourceModal'>) {
  const [store] = useState(() => createStore(currentLocation))
  const { location, isReading, places, work } = store.state
  const isRunning = work?.state.isRunning ?? false
  useEffect(() => guard(isRunning && work ? () => askToStop(work.stop) : undefined), [guard, isRunning, work])

  const start = async () => {
    if (!work) return
    const { isDone, isStopped, reason } = await work.run()
    if (!isDone) return isStopped ? showStopped(work.state.storedCount) : showFailure(reason)
    notificationHelper.showSuccess(t('RESERVATIONS.IMPORT.DONE', 'The resources were imported successfully.'))
    answerWith({ location })
    // Takes along the question whether to stop, if that is open.
    guard(undefined)
    void dismiss('cancel')
  }
  return (
    <>
      <ModalBody isLive={isRunning} className={wideStack}>
        {isRunning && work ? (
          <Running progress={work.state.progress} />
        ) : (
          <>
            <FileField isFirst={!places} onRead={store.read} />
            {isReading && <Skeleton height={96} />}
            {places && <Preview store={store} places={places} />}
          </>
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!store.isReady()} loading={isRunning} onClick={() => void start()}>
          {t('COMMON.ACTIONS.IMPORT', 'Import')}
        </Button>
      </ModalFooter>
    </>
  )
})

const showStopped = (count: number) =>
  void notificationHelper.showInfo(
    t('RESERVATIONS.IMPORT.STOPPED', 'The import was stopped. Imported before that: {{places}}', {
      places: countRows(count),
    }),
  )

function showFailure(failure: unknown): void {
  const text = t('RESERVATIONS.IMPORT.FAILED', 'Failed to fully import the XLSX file. Please try again.')
  notificationHelper.showError(`${text} ${escapeHtml(readRefusal(failure) ?? '')}`)
}

interface State {
  /** Where new places go that name no location. */
  location?: ChosenNetwork
  isReading: boolean
  places?: ImportedPlaces
  work?: ReturnType<typeof createPlaceImport>
}

type Store = ReturnType<typeof createStore>

function createStore(current: ChosenNetwork | undefined) {
  const known = createKnownPlaces()
  let newest: unknown
  const hasRoom = current?.type === Building || current?.type === Floor
  const state = observable<State>({ location: hasRoom ? current : undefined, isReading: false }, {}, { deep: false })
  const set = (changed: Partial<State>) => runInAction(() => void Object.assign(state, changed))
  const needsLocation = () =>
    state.places?.list.rows.some(({ values: { id, networkId, floorId } }) => !id && !networkId && !floorId) ?? false
  const getSite = () => {
    const { id, networkId = id, floorId } = state.location ?? {}
    return { networkId, floorId }
  }
  return {
    state,
    known,
    needsLocation,
    isReady: (): boolean => {
      const { rows = [], faultyRows = [] } = state.places?.list ?? {}
      return rows.length > 0 && faultyRows.length === 0 && (!needsLocation() || Boolean(state.location))
    },
    choose: (location: ChosenNetwork | null) => set({ location: location ?? undefined }),
    async read(sheet: readonly Record<string, unknown>[]): Promise<void> {
      newest = sheet
      set({ isReading: sheet.length > 0, places: undefined, work: undefined })
      if (sheet.length === 0) return
      const places = await importPlaces(sheet, known)
      // Somebody may have chosen another workbook meanwhile.
      if (newest !== sheet) return
      set({ isReading: false, places, work: createPlaceImport(places, getSite) })
    },
  }
}

interface FileFieldProps {
  isFirst: boolean
  onRead(rows: readonly Record<string, unknown>[]): Promise<void>
}

const FileField = ({ isFirst, onRead }: FileFieldProps) => (
  <WorkbookField
    label={t('RESERVATIONS.IMPORT.FILE', 'Workbook with places')}
    hint={t(
      'RESERVATIONS.IMPORT.FILE_HINT',
      'As an export writes it. Rows with a resource id change that place, all others make a new one. What the workbook leaves out stays as it is.',
    )}
    isFirst={isFirst}
    columns={workbookColumns}
    emptyText={t(
      'RESERVATIONS.IMPORT.EMPTY',
      'We did not find any resources in your XLSX file. Please check your file and try again.',
    )}
    onRead={(rows) => void onRead(rows)}
    onSample={downloadSample}
  />
)

function downloadSample(): void {
  const name = hasOutsideCalendars() ? 'sample_import_resources_provider.xlsx' : 'sample_import_resources.xlsx'
  void downloadService.downloadFile(`images/${name}`, name)
}

const Running = ({ progress }: { progress: number }) => (
  <div role="status" className={stack}>
    <p>
      {t('RESERVATIONS.IMPORT.PROGRESS', 'Importing: {{percent}}%', {
        // The last hundredth isn't there before all is.
        percent: Math.ceil(progress * 100),
      })}
    </p>
    <ProgressBar value={progress} label={t('RESERVATIONS.IMPORT.RUNNING', 'Import')} />
  </div>
)

const Preview = observer(function Preview({ store, places }: { store: Store; places: ImportedPlaces }) {
  const { state, known, needsLocation, choose } = store
  const { rows, faultyRows } = places.list
  const storedCount = state.work?.state.storedCount ?? 0
  const title = t('RESERVATIONS.IMPORT.ROWS', 'Places in the workbook')
  return (
    <>
      {needsLocation() && (
        <NetworkPickerInput
          label={t('RESERVATIONS.IMPORT.LOCATION', 'Where new places go')}
          hint={t('RESERVATIONS.IMPORT.LOCATION_HINT', 'Those for which the workbook names no location.')}
          allowEmptyValue
          network={state.location}
          options={{ includeFloors: true, excludeManagementPermission: true, networkAdminOnly: true }}
          onChange={({ network }) => choose(network)}
        />
      )}
      <div role="status" className={stack}>
        <p>
          {faultyRows.length === 0
            ? t('RESERVATIONS.IMPORT.READY', 'Ready to import: {{places}}', { places: countRows(rows.length) })
            : t('RESERVATIONS.IMPORT.FAULTY', 'To correct, here or in the workbook: {{faults}}', {
                faults: createErrorMessage(faultyRows),
              })}
        </p>
        {storedCount > 0 && (
          <p>{t('RESERVATIONS.IMPORT.STORED', 'Imported already: {{places}}', { places: countRows(storedCount) })}</p>
        )}
        {places.doubtfulNames.length > 0 && (
          <p>
            {t(
              'RESERVATIONS.IMPORT.NUMBERS',
              'These names came as numbers, and may have lost a zero at their end: {{names}}',
              { names: nameSome(places.doubtfulNames) },
            )}
          </p>
        )}
        {places.repeatedNames.length > 0 && (
          <p>
            {t('RESERVATIONS.IMPORT.REPEATED', 'Only the first row counts of places that are there twice: {{names}}', {
              names: nameSome(places.repeatedNames),
            })}
          </p>
        )}
      </div>
      <ImportedTable
        aria-label={title}
        rows={places}
        getFields={({ details }) => ['name', ...details.faultyColumns]}
        describe={(row) => describeRow(row, known, state.location)}
        menuFor={() => [
          { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: Trash2, isNegative: true },
        ]}
        onAction={(row) => places.remove(row)}
      />
    </>
  )
})

const mostNamed = 10

const nameSome = (names: readonly string[]) =>
  arrayToLabel([...names.slice(0, mostNamed), ...(names.length > mostNamed ? ['…'] : [])])

async function askToStop(stop: () => void): Promise<boolean> {
  const isSure = await modalService.confirm({
    title: t('RESERVATIONS.IMPORT.STOP', 'Stop the import?'),
    content: t('RESERVATIONS.IMPORT.STOP_HINT', 'What is imported already stays. The rest is left out.'),
    confirmLabel: t('RESERVATIONS.IMPORT.STOP_CONFIRM', 'Stop'),
    isDestructive: true,
  })
  if (isSure) stop()
  return isSure
}
