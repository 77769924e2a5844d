/*
 * Lets one pick a place and a status for a list of displays, and answers with both filters and
 * their number. The choice stays local until Show is pressed, so cancelling leaves the caller's
 * filters as they were.
 */
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'

/** Two filters of a list, either of which may stay off. */
export default function FiltersDialog({ resolve, close, dismiss }: DialogProps<'sampleFiltersModal'>) {
  const { place, status } = resolve.model.filters
  // Only the labels are kept while choosing; a filter that is off starts as undefined.
  const [chosen, setChosen] = useState({ place: place?._filterLabel, status: status?._filterLabel })
  // Gives the labels their filter shape again. With 'Porto' and no status, `place` gets 'Porto' as
  // value and label, `status` becomes null, and the count is 1.
  const filters = Object.fromEntries(
    Object.entries(chosen).map(([name, value]) => [name, value ? { value, _filterLabel: value } : null]),
  )
  const filterCount = Object.values(chosen).filter(Boolean).length
  return (
    <>
      <ModalHeader>Which displays?</ModalHeader>
      <ModalBody>
        <RadioGroup
          label="Place"
          options={choices('Harbour House', 'Mill Yard', 'Old Town', 'Porto')}
          value={chosen.place ?? null}
          onChange={(place) => setChosen({ ...chosen, place })}
        />
        <RadioGroup
          label="Status"
          options={choices('Playing', 'Offline', 'Asleep')}
          value={chosen.status ?? null}
          onChange={(status) => setChosen({ ...chosen, status })}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          Cancel
        </Button>
        <Button onClick={() => close({ filters, filterCount })}>Show</Button>
      </ModalFooter>
    </>
  )
}

const choices = (...values: string[]) => values.map((value) => ({ value, label: value }))
