import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { reservationHelper } from '~/data/reservations/reservation-helper'
import { MultiSelect } from '~/kit/fields/select'
import { t } from '~/platform/texts/texts'
import {
  type BookedCheckpoints,
  findBookedRules,
  findOfferedRules,
  type OfferingPlace,
  type ResourceCheckpoints,
} from './offered-rules'

interface Props {
  /** The booking that is changed. What it has already stays. */
  model?: BookedCheckpoints
  resources: readonly OfferingPlace[]
  /** What people had chosen when they saw it last. */
  chosen?: readonly ResourceCheckpoints[]
  eventOptions: { startDate: Date }
  /** Also hears when something chosen can't be had at another time or place. */
  onChange(change: { value: ResourceCheckpoints[] }): void
}

/** The services that people can have with the places that they book. It isn't there when these offer none. */
export function ReservationOnDemandCheckpoint({ model, resources, chosen = [], eventOptions, onChange }: Props) {
  const [chosenIds, setChosenIds] = useState(() => chosen.flatMap(({ checkpointRuleIds }) => checkpointRuleIds))
  const booked = findBookedRules(model)
  const selectedCheckpointIds = [...new Set([...chosenIds, ...booked.map(({ id }) => id)])]
  const offers = resources.map((place) => ({ place, rules: findOfferedRules(place, eventOptions.startDate) }))
  const value = offers
    .map(({ place, rules }) => ({
      resourceId: place.id,
      checkpointRuleIds: rules.map(({ id }) => id).filter((id) => selectedCheckpointIds.includes(id)),
    }))
    .filter(({ checkpointRuleIds }) => checkpointRuleIds.length > 0)

  const choice = JSON.stringify(value)
  const reported = useRef(choice)
  const report = useEffectEvent((newest: string) => {
    if (reported.current === newest) return
    reported.current = newest
    onChange({ value })
  })
  useEffect(() => report(choice), [choice])

  const reservationServiceList = offers.flatMap(({ place, rules }) =>
    rules.map((rule) => {
      const known = booked.find(({ id }) => id === rule.id)
      return {
        value: rule.id,
        label: `${place.name} | ${reservationHelper.getCheckpointName(known ?? rule)}`,
        icon: rule.iconClass,
        disabled: known !== undefined,
      }
    }),
  )
  if (reservationServiceList.length === 0) return null
  return (
    <MultiSelect
      label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.SERVICES', 'Services')}
      placeholder={t('EMPLOYEEAPP.RESERVATIONS.LABELS.SELECT_SERVICE', 'Select a service')}
      options={reservationServiceList}
      value={selectedCheckpointIds.filter((id) => reservationServiceList.some((option) => option.value === id))}
      maxDisplay={1}
      onChange={setChosenIds}
    />
  )
}
