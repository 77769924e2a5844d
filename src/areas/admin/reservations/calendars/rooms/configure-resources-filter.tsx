import { useState } from 'react'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import type {
  ProviderFilter,
  ProviderResource,
  ProviderRule,
} from '~/data/reservations/outside-calendars/reservation-provider'
import { Button } from '~/kit/buttons/button'
import { TextButton } from '~/kit/buttons/text-button'
import { Select } from '~/kit/fields/select'
import { textOfRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import type { Tag } from '~/kit/fields/tags'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { serviceUtils } from '~/platform/requests/service-utils'
import { t } from '~/platform/texts/texts'
import { createFilter, listOperators, listProperties } from './filter-choices'

type Resolve = DialogProps<'reservationConfigureResourcesFilter'>['resolve']

/** Says by what rooms are chosen: their names, addresses, amenities, or one by one. */
export default function ReservationConfigureResourcesFilter({
  resolve,
  close,
  dismiss,
}: DialogProps<'reservationConfigureResourcesFilter'>) {
  const { model } = resolve
  const [filter, setFilter] = useState(() => model ?? createFilter())
  const [tags, setTags] = useState<Tag[]>(() => (model?.values ?? []).map((value) => ({ id: value, name: value })))
  const { propertyName, operator } = filter
  const isById = propertyName === 'roomId'

  // Of rooms that were chosen one by one, only the ids are stored.
  const ids = model?.propertyName === 'roomId' ? model.values : []
  const names = useLoaded(
    () => readRooms(resolve, [{ propertyName: 'roomId', operator: 'Equals', values: ids }], ids.length),
    (rooms = []) =>
      setTags((tags) => tags.map((tag) => ({ ...tag, name: rooms.find(({ id }) => id === tag.id)?.name ?? tag.name }))),
  )
  const isNaming = isById && ids.length > 0 && !names.result && !names.hasFailed

  const values = tags.map((tag) => tag.id ?? textOfRow(tag))
  return (
    <>
      <ModalHeader>
        {model
          ? t('RESERVATIONS.CALENDARS.EDIT_FILTER', 'Change the filter')
          : t('RESERVATIONS.CALENDARS.ADD_FILTER', 'Add filter')}
      </ModalHeader>
      <ModalBody className={wideStack}>
        <Select
          label={t('RESERVATIONS.CALENDARS.PROPERTY', 'Rooms by')}
          options={listProperties()}
          value={propertyName}
          onChange={(chosen) => {
            if (chosen === propertyName) return
            setFilter(createFilter(chosen, operator))
            setTags([])
          }}
        />
        <Select
          label={t('RESERVATIONS.CALENDARS.CONDITION', 'Condition')}
          options={listOperators(propertyName)}
          value={operator}
          onChange={(chosen) => setFilter({ ...filter, operator: chosen })}
        />
        <TagInput
          // Another property looks for other things.
          key={propertyName}
          label={t('RESERVATIONS.CALENDARS.VALUES', 'Values')}
          labelRequired
          placeholder={getPrompt(propertyName)}
          disabled={isNaming}
          hint={
            isById && names.hasFailed ? (
              <>
                {t('RESERVATIONS.CALENDARS.NAMES_FAILED', 'The names of these rooms didn’t load.')}{' '}
                <TextButton onClick={names.reload}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
              </>
            ) : undefined
          }
          tags={tags}
          retrieveItemsAsync={getSuggestions(propertyName, resolve)}
          suggestsAtOnce
          allowCustomValues={!isById}
          onChange={setTags}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={values.length === 0} onClick={() => close({ propertyName, operator, values })}>
          {t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
}

function getPrompt(property: ProviderFilter['propertyName']): string {
  switch (property) {
    case 'roomId':
      return t('RESERVATIONS.CALENDARS.ENTER_ROOMS', 'Name of a room')
    case 'roomName':
      return t('RESERVATIONS.CALENDARS.ENTER_KEYWORDS', 'Enter keywords')
    case 'roomEmail':
      return t('RESERVATIONS.CALENDARS.ENTER_EMAILS', 'Enter emails')
    case 'facilities':
      return t('RESERVATIONS.CALENDARS.ENTER_AMENITIES', 'Enter amenities')
  }
}

function getSuggestions(property: ProviderFilter['propertyName'], resolve: Resolve) {
  if (property === 'roomId') return (text: string) => getResourceTags(text, resolve)
  return property === 'facilities' ? (text: string) => findAmenities(text, resolve) : undefined
}

async function getResourceTags(text: string, resolve: Resolve): Promise<Tag[]> {
  const filters: ProviderFilter[] = text.trim()
    ? [{ operator: 'Contains', propertyName: 'roomName', values: [text.trim()] }]
    : []
  return (await findRooms(resolve, filters)).map(({ id, name }) => ({ id, name }))
}

/** What the rooms in the chosen buildings have. */
async function findAmenities(text: string, resolve: Resolve): Promise<Tag[]> {
  const filters: ProviderFilter[] = text.trim()
    ? [{ operator: 'Contains', propertyName: 'facilities', values: [text.trim()] }]
    : []
  const rooms = await findRooms(resolve, filters)
  const names = new Set(rooms.flatMap(({ providerFacilities }) => providerFacilities))
  return [...names]
    .filter((name) => name.toLowerCase().includes(text.trim().toLowerCase()))
    .map((name) => ({ id: name, name }))
}

const asRules = (filters: ProviderFilter[]): ProviderRule[] =>
  filters.length > 0 ? [{ filters, isDisabled: false }] : []

/** The first of them, as many as the list behind the dialog shows. */
const findRooms = (
  { provider: { id, mappings }, resourceQuery }: Resolve,
  filters: ProviderFilter[],
): PromiseLike<ProviderResource[]> => {
  const { keywords, limit } = resourceQuery?.criteria ?? {}
  return providerClient
    .getProviderResourcesByMappings(id, mappings, asRules(filters), { keywords, limit, start: 0 })
    .map(({ items }) => items)
}

const readRooms = async (
  { provider: { id, mappings } }: Resolve,
  filters: ProviderFilter[],
  count: number,
): Promise<ProviderResource[]> => {
  if (count === 0) return []
  const { getProviderResourcesByMappings } = providerClient
  const all = await serviceUtils.getAllItemsPaged(getProviderResourcesByMappings, id, mappings, asRules(filters), {
    limit: 100,
  })
  return all.items
}
