import { useEffect, useState } from 'react'
import { getSubTypesList, listPlaceTypes } from '~/data/maps/place-kinds'
import { savePlaces } from '~/data/reservations/places/place-saving'
import type { Resource } from '~/data/reservations/places/resource'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import { FieldPair } from '~/kit/layout/page-parts'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { ReservationFacilitiesTagsInput } from '~/parts/reservations/reservation-facilities-tags-input'
import type { DialogProps } from '~/platform/dialogs'
import { findShared } from '~/platform/lists'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { isPoiResourceReservable } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { explainNoCapacity, listPlaceStatuses } from '../../place/place-kind'
import { applyBatchEdit, type BatchEdit, changeBatchType, listFacilities } from './batch-edit'

/** Changes many places at once. A field in which they differ stays empty, and each keeps its own until somebody chooses. */
export default function ReservationBatchEditResources({
  resolve,
  close,
  dismiss,
  guard,
}: DialogProps<'reservationBatchEditResources'>) {
  const { items } = resolve.model
  const [edit, setEdit] = useState<BatchEdit>({})
  const change = (changes: BatchEdit) => setEdit((before) => ({ ...before, ...changes }))
  const isChanged = Object.keys(edit).length > 0
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  return (
    <>
      <ModalHeader
        subtitle={t('RESERVATIONS.BATCH.HINT', 'What you change here changes for all of them. Everything else stays.')}
      >
        {t('RESERVATIONS.BATCH.TITLE', 'Edit {{count | one: # place | other: # places}}', { count: items.length })}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <BatchFields items={items} edit={edit} onChange={change} />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged}
        save={() => savePlaces(items.map((before) => ({ before, after: applyBatchEdit(before, edit) })))}
        failure={t('RESERVATIONS.BATCH.FAILED', 'Failed to update the resources. Please try again')}
        onSaved={() => {
          notificationHelper.showSuccess()
          close()
        }}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

interface FieldsProps {
  items: readonly Resource[]
  edit: BatchEdit
  onChange(changes: BatchEdit): void
}

function BatchFields({ items, edit, onChange }: FieldsProps) {
  const [common] = useState(() => readCommon(items))
  const { type = common.type, subType = common.subType, status = common.status, location = common.location } = edit
  const { capacity = common.capacity ?? null, isReservable = common.isReservable } = edit
  const types = listPlaceTypes().filter(({ value }) => value !== 'POI' || type === value || isPoiResourceReservable())
  const different = t('MAPS.EDITOR.DIFFERENT', 'Different')
  return (
    <>
      <FieldPair>
        <Select
          label={t('COMMON.LABELS.TYPE', 'Type')}
          placeholder={different}
          options={types}
          value={types.find(({ value }) => value === type)?.value ?? null}
          onChange={(chosen) => onChange(changeBatchType(chosen, common.subType))}
        />
        <Select
          label={t('MAPS.EDITOR.KIND', 'Subtype')}
          placeholder={different}
          disabled={!type}
          options={getSubTypesList(type ?? 'Room')}
          value={subType ?? null}
          onChange={(chosen) => onChange({ subType: chosen })}
        />
      </FieldPair>
      <NetworkPickerInput
        label={t('RESERVATIONS.PLACE.LOCATION', 'Location')}
        placeholder={different}
        // One that they have in common can be another, but not none.
        allowEmptyValue={!common.location}
        options={{ includeFloors: true, networkAdminOnly: true }}
        network={
          location && {
            ...location,
            id: location.floorId ?? location.networkId,
            name: location.floorName ?? location.networkName,
            type: location.floorId && 'Floor',
          }
        }
        onChange={({ network }) => onChange({ location: network ?? undefined })}
      />
      <FieldPair>
        <NumberField
          label={t('RESERVATIONS.PLACE.CAPACITY', 'Capacity')}
          placeholder={common.capacity === undefined ? different : undefined}
          hint={explainNoCapacity(subType)}
          min={0}
          step={1}
          value={capacity}
          onChange={(typed) => onChange({ capacity: typed })}
        />
        <Select
          label={t('RESERVATIONS.PLACE.STATUS', 'Status')}
          placeholder={different}
          options={listPlaceStatuses()}
          value={status ?? null}
          onChange={(chosen) => onChange({ status: chosen })}
        />
      </FieldPair>
      <Select
        label={t('MAPS.EDITOR.CAN_BE_BOOKED', 'Can be booked')}
        placeholder={common.isExternal ? t('RESERVATIONS.BATCH.MANAGED', 'Managed by provider') : different}
        options={[
          { value: 'yes', label: t('COMMON.LABELS.YES', 'Yes') },
          { value: 'no', label: t('COMMON.LABELS.NO', 'No') },
        ]}
        value={isReservable === undefined ? null : isReservable ? 'yes' : 'no'}
        onChange={(chosen) => onChange({ isReservable: chosen === 'yes' })}
      />
      <ReservationFacilitiesTagsInput
        model={edit.facilities ?? common.facilities}
        onChange={(facilities) => onChange({ facilities })}
      />
    </>
  )
}

function readCommon(items: readonly Resource[]) {
  const [first] = items
  const isOnePlace = findShared(items, ({ networkId, floorId }) => `${networkId} ${floorId}`) !== undefined
  return {
    type: findShared(items, ({ type }) => type),
    subType: findShared(items, ({ subType }) => subType),
    location: isOnePlace ? first : undefined,
    capacity: findShared(items, ({ capacity = 0 }) => capacity),
    status: findShared(items, ({ status = 'Inherit' }) => status),
    isReservable: findShared(items, ({ isReservable = true }) => isReservable),
    isExternal: findShared(items, ({ isExternal = false }) => isExternal),
    facilities: listFacilities(items),
  }
}
