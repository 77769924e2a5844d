import { Building2, MapPinOff } from 'lucide-react'
import { useRef, useState } from 'react'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { Button } from '~/kit/buttons/button'
import { SuggestionSheet } from '~/kit/fields/suggestion-sheet'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { useSuggestionList } from '~/kit/fields/use-suggestion-list'
import { useLoaded } from '~/kit/layout/use-loaded'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { cutOff } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import { type BuildingEntry, createBuildingList } from './building-list'
import { BuildingRow } from './reservation-building-typeahead'

interface Props {
  /** Its `id` is enough. */
  model: { id: string; name?: string } | null
  /** Only buildings for whose bookings the signed-in person cares. */
  isConcierge?: boolean
  /** Whether it stands among the filters of a list, where no building means all of them. */
  isFilter?: boolean
  onChange: (building: BuildingEntry | null) => void
}

/** Names the building that a page is about, and opens the others. */
export function BuildingButton({ model, isConcierge, isFilter = false, onChange }: Props) {
  const button = useRef<HTMLElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const [typed, setTyped] = useState('')
  const [findBuildings] = useState(() => createBuildingList({ isConcierge }))
  const prompt = t('EMPLOYEEAPP.RESERVATIONS.LABELS.ADD_RESOURCE', 'Choose a building')

  const choose = (building: BuildingEntry | null) => {
    setIsOpen(false)
    onChange(building)
  }
  const leave = {
    label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.NO_BUILDING', 'No particular building'),
    icon: MapPinOff,
    onClick: () => choose(null),
  }
  const { inputProps, listProps } = useSuggestionList<SuggestionRow>({
    typed,
    isOpen,
    setIsOpen,
    isChosen: ({ id }) => id !== undefined && id === model?.id,
    onChoose: (row) => isBuilding(row) && choose(row),
    retrieveItemsAsync: findBuildings,
    renderItem: (building, text) => <BuildingRow building={building} typed={text} />,
    footerItems: model ? [leave] : [],
  })
  const none = isFilter ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_BUILDINGS', 'All buildings') : prompt
  const opener = {
    ref: button,
    icon: Building2,
    'aria-haspopup': 'dialog' as const,
    onClick: () => {
      setTyped('')
      setIsOpen(true)
    },
    children: (
      <bdi className={cutOff}>
        {model ? (model.name ?? <BuildingName key={model.id} id={model.id} prompt={prompt} />) : none}
      </bdi>
    ),
  }
  return (
    <>
      {isFilter ? (
        <BarButton {...opener} hasMenu isOn={model !== null} />
      ) : (
        <Button {...opener} category="raised" size="small" dropdown />
      )}
      <SuggestionSheet
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
        triggerRef={button}
        title={prompt}
        placeholder={t('EMPLOYEEAPP.RESERVATIONS.LABELS.SEARCH_BUILDINGS', 'Search buildings')}
        {...{ typed, setTyped, inputProps, listProps }}
      />
    </>
  )
}

function BuildingName({ id, prompt }: { id: string; prompt: string }) {
  const { result, hasFailed } = useLoaded(() => resourceClient.getResource(id))
  return result?.name ?? (hasFailed ? prompt : '…')
}

const isBuilding = (row: SuggestionRow): row is BuildingEntry => 'resource' in row
