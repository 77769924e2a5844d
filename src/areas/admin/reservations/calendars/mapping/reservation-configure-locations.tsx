/*
 * Loads the buildings of an outside calendar and the tree of locations here, and shows the
 * searchable list once both have come. Opening the location field of a building sets asking, which
 * shows one shared dialog with the tree. A pick there is only a draft in chosen; confirming writes
 * it to the mapping, and cancelling leaves the mapping untouched. The mapping holds the buildings,
 * search words and choices, so they outlast this component.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { SearchField } from '~/kit/fields/search-field'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { EmptyList } from '~/kit/lists/states/list-states'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { soft } from '~/kit/styles/text.css'
import { LoadingForm } from '~/parts/editing/editor-states'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { NetworkTreeView } from '~/parts/locations/network-tree'
import type { NetworkTreeStore } from '~/parts/locations/network-tree-store'
import { useNetworkTree } from '~/parts/locations/use-network-tree'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import { type BuildingImport, chooseLocation } from './building-choice'
import { BuildingList } from './building-list'
import type { OutsideBuilding, LocationMapping } from './location-mapping'
import * as styles from './mapping.css'

interface Props {
  mapping: LocationMapping
  /** What people wait for has this name. */
  calendarName: string
}

/** The buildings and floors of an outside calendar, and which of ours they are. */
export const ReservationConfigureLocations = observer(function ReservationConfigureLocations({
  mapping,
  calendarName,
}: Props) {
  const { buildings, shown, keywords } = mapping.list
  // readBuildings returns the buildings at once if the mapping already has them, so coming back
  // with the same mapping doesn't ask the provider again.
  const reading = useLoaded(mapping.readBuildings, undefined, buildings)
  /** The building whose location is being chosen. */
  const [asking, setAsking] = useState<OutsideBuilding>()
  // Found anew on each render and undefined while the dialog is closed. Its import option decides
  // which types of location the tree lets people choose.
  const choice = asking && mapping.findChoice(asking)
  // The draft of the dialog. Cancelling doesn't reset it, but each opening sets it afresh.
  const [chosen, setChosen] = useState<ChosenNetwork>()
  // One for all buildings: it is read once.
  const tree = useNetworkTree({
    network: chosen,
    options: { autoSelectFirstNetwork: false, networkAdminOnly: true, ...restrict(choice?.importOption) },
    // The mapping takes names and types from this tree. It also starts reading the locations that
    // the tree lacks, as soon as the buildings are there too, whichever of the two comes last.
    onLoad: ({ lookup }) => mapping.takeTree(lookup),
    onChange: ({ network }) => setChosen(network),
  })

  // A failure fills the page only while there is nothing to show; buildings that are already here
  // stay in use.
  if (reading.hasFailed && !buildings) {
    return (
      <LoadFailure
        text={t('RESERVATIONS.CALENDARS.BUILDINGS_FAILED', 'Failed to retrieve buildings')}
        onTryAgain={reading.reload}
      />
    )
  }
  if (tree.tree.hasFailed && !tree.tree.found) return <LoadFailure onTryAgain={() => void tree.load()} />
  // Waits for the mapping's copy of the tree, not just for the tree itself, since the rows find
  // the names of their locations in that copy.
  if (!buildings || !mapping.list.tree) {
    return (
      <>
        <p role="status" className={soft}>
          {t('RESERVATIONS.CALENDARS.READING_BUILDINGS', 'Asking {{name}} for its buildings. This may take a moment.', {
            name: calendarName,
          })}
        </p>
        <LoadingForm />
      </>
    )
  }
  // The account itself has no buildings. A search that finds none is handled further down, where
  // it can be cleared.
  if (buildings.length === 0) {
    return (
      <EmptyState
        title={t('RESERVATIONS.CALENDARS.NO_BUILDINGS', 'This account has no buildings')}
        text={t('RESERVATIONS.CALENDARS.NO_BUILDINGS_HINT', 'Rooms need one there before they can come here.')}
      />
    )
  }
  const choose = () => {
    // Without a building or a picked location nothing is written, and the dialog stays as it is.
    if (!asking || !choice || !chosen?.id) return
    // The present choice goes along, so the new location is set on top of the import option chosen
    // before. Closing comes after, as asking is what names the building.
    mapping.choose(asking, chooseLocation(choice, chosen.id))
    setAsking(undefined)
  }
  return (
    <>
      <div className={styles.search}>
        <SearchField
          value={keywords}
          placeholder={t('RESERVATIONS.CALENDARS.SEARCH_BUILDINGS', 'Name of a building')}
          onChange={mapping.search}
        />
        <p role="status" className={soft}>
          {t('RESERVATIONS.CALENDARS.BUILDING_COUNT', '{{count | one: # building | other: # buildings}}', {
            count: shown.length,
          })}
        </p>
      </div>
      {!mapping.hasImports() && (
        <p className={soft}>
          {t('RESERVATIONS.CALENDARS.NONE_IMPORTED', 'None of them is imported. Open one to say where its rooms go.')}
        </p>
      )}
      {shown.length === 0 ? (
        <EmptyList keywords={keywords} isNarrowed onClearSearch={() => mapping.search('')} />
      ) : (
        <BuildingList
          mapping={mapping}
          onChooseLocation={(building) => {
            // Starts the dialog at the building's present location. Without one the draft must be
            // emptied, or the pick made for the previous building would stand there, ready to be
            // confirmed for this one.
            const id = mapping.findChoice(building).selectedLocation
            setChosen(id ? { id } : undefined)
            // The tree is shared by all buildings, so words from the last search would still
            // narrow it.
            tree.onSearch('')
            setAsking(building)
          }}
        />
      )}
      <LocationDialog
        building={asking}
        importOption={choice?.importOption}
        tree={tree}
        canChoose={chosen?.id !== undefined}
        onPick={setChosen}
        onChoose={choose}
        onCancel={() => setAsking(undefined)}
      />
    </>
  )
})

const { Building, Campus, Default, Geo } = RAZEnums.NetworkType

/**
 * Says which types can't be chosen, and why. The two cases are opposites: an existing location
 * must be a building, while a new building can't lie in one.
 */
function restrict(importOption: BuildingImport | undefined) {
  if (importOption === 'existingLocation') {
    return {
      excludeTypes: [Default, Geo, Campus],
      disabledTooltip: t(
        'RESERVATIONS.CALENDARS.ONLY_BUILDINGS',
        'You can only import to an existing building location',
      ),
    }
  }
  // Also applies while no dialog is open, when there is no import option.
  return {
    excludeTypes: [Building],
    disabledTooltip: t(
      'RESERVATIONS.CALENDARS.NO_BUILDING_IN_BUILDING',
      'You can not import new building to a building location',
    ),
  }
}

interface LocationDialogProps {
  /**
   * The dialog is shown exactly while this is set.
   */
  building?: OutsideBuilding
  importOption?: BuildingImport
  tree: NetworkTreeStore
  /**
   * False until a location is picked, which keeps the confirming button disabled.
   */
  canChoose: boolean
  onPick(network: ChosenNetwork): void
  onChoose(): void
  onCancel(): void
}

/**
 * Keeps no state of its own. Each pick goes up through onPick and comes back as canChoose, and
 * closing the dialog in any other way than by confirming counts as cancelling.
 */
const LocationDialog = ({
  building,
  importOption,
  tree,
  canChoose,
  onPick,
  onChoose,
  onCancel,
}: LocationDialogProps) => (
  <Modal show={building !== undefined} onClose={onCancel}>
    <ModalHeader subtitle={building?.name}>
      {importOption === 'newLocation'
        ? t('RESERVATIONS.CALENDARS.WHERE_NEW', 'Where will it lie?')
        : t('RESERVATIONS.CALENDARS.WHICH_BUILDING', 'Which building is it?')}
    </ModalHeader>
    <ModalBody isTall>
      <NetworkTreeView store={tree} onChange={({ network }) => onPick(network)} />
    </ModalBody>
    <ModalFooter>
      <Button category="blind" onClick={onCancel}>
        {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
      </Button>
      <Button disabled={!canChoose} onClick={onChoose}>
        {t('LOCATIONS.ACTIONS.CHOOSE', 'Choose location')}
      </Button>
    </ModalFooter>
  </Modal>
)
