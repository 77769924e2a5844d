/*
 * Draws what stands inside an opened building: how it is imported, where it goes, and a line for
 * each of its floors. Nothing is held in state here. Choices are read from the mapping while
 * drawing and handed back as a whole new choice through mapping.choose, so the row's summary and
 * the fields agree. A lock on the building takes the place of all fields. The floors part also
 * asks the mapping for the floors of the chosen building here, and offers them once they have
 * come.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { TextButton } from '~/kit/buttons/text-button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { OpenerBox } from '~/kit/fields/opener-box'
import { Select } from '~/kit/fields/select'
import { Icon } from '~/kit/icons/icon'
import { BannerAlert } from '~/kit/media/banner-alert'
import { locationIcon } from '~/parts/locations/location-icon'
import { LoadFailure } from '~/parts/screens/load-failure'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { chooseFloor, chooseImport, type FloorTarget, isFloorUnfinished } from './building-choice'
import { countRooms, listBuildingImports, listFloorImports } from './import-labels'
import { type OutsideBuilding, isBuilding, type LocationMapping } from './location-mapping'
import * as styles from './mapping.css'

interface Props {
  building: OutsideBuilding
  mapping: LocationMapping
  /**
   * Only asks for the dialog. What is picked there comes back through the mapping, not through
   * this call.
   */
  onChooseLocation(): void
}

/** What becomes of a building, and of each of its floors. */
export const BuildingFields = observer(function BuildingFields({ building, mapping, onChooseLocation }: Props) {
  // The lock follows from the location that was read at first, not from the present choice, so
  // choosing another location neither sets nor lifts it.
  const lock = mapping.findLock(building)
  if (lock) return <Lock lock={lock} onTryAgain={() => mapping.readAgain(building)} />

  // If the location is gone and nobody has changed the building, this says dontImport. The warning
  // below needs both conditions, as a building that simply isn't imported has no lost location to
  // report.
  const choice = mapping.findChoice(building)
  const { importOption, selectedLocation } = choice
  // Undefined without a location, and also for one that is neither in the tree nor read by itself.
  // The opener then shows its placeholder.
  const target = mapping.findTarget(selectedLocation)
  // People who work in a building have no place for a new one.
  const isInBuilding = isBuilding(mapping.findTarget(String(sessionService.getUserSession().currentNetworkId)))
  // The mark appears only after mapping.check has found something missing. From then on
  // showsMissing stays on, and choosing a location is what clears the mark.
  const isMissing = !selectedLocation && mapping.list.showsMissing
  // A building already set to newLocation keeps that option in the list, even for people who work
  // in a building. Otherwise the select would hold a value that it doesn't offer.
  const isNew = importOption === 'newLocation'
  // In the import select, picking the option that is already set does nothing. chooseImport is
  // given the building and the option but not the present choice, so it has no location or floors
  // chosen so far to carry over.
  return (
    <div className={styles.fields}>
      {importOption === 'dontImport' && mapping.isGone(building) && (
        <BannerAlert
          type="warning"
          message={t(
            'RESERVATIONS.CALENDARS.LOCATION_GONE',
            'The location that it went to is gone. Choose another one, or its rooms go with the next import.',
          )}
        />
      )}
      <div className={styles.pair}>
        <Select
          label={t('RESERVATIONS.CALENDARS.IMPORT', 'Import')}
          options={listBuildingImports(!isInBuilding || isNew)}
          value={importOption}
          onChange={(chosen) => chosen !== importOption && mapping.choose(building, chooseImport(building, chosen))}
        />
        {importOption !== 'dontImport' && (
          <FieldFrame
            label={isNew ? t('RESERVATIONS.CALENDARS.LIES_IN', 'Lies in') : t('RESERVATIONS.CALENDARS.IS', 'Building')}
            labelRequired
            isGroup
            error={isMissing ? t('RESERVATIONS.CALENDARS.CHOOSE_LOCATION', 'Choose where its rooms go.') : undefined}
          >
            {(names) => (
              <OpenerBox
                names={names}
                text={target?.name}
                placeholder={t('LOCATIONS.LABELS.CHOOSE', 'Choose a location')}
                start={target && <Icon path={locationIcon(target.type)} />}
                isInvalid={isMissing}
                onOpen={onChooseLocation}
              />
            )}
          </FieldFrame>
        )}
      </div>
      {importOption !== 'dontImport' && building.floors.length > 0 && <Floors building={building} mapping={mapping} />}
    </div>
  )
})

/**
 * Only a failed read can be tried again. Trying again forgets the failure and reads the location
 * anew, which turns the lock to reading. For others it is a matter of permission, which another
 * read doesn't change.
 */
function Lock({ lock, onTryAgain }: { lock: 'others' | 'reading' | 'unread'; onTryAgain(): void }) {
  // An opened building stays empty until its location is known, so nobody changes it before it is
  // clear whether the location still exists.
  if (lock === 'reading') return null
  return (
    <div className={styles.fields}>
      {lock === 'others' ? (
        <BannerAlert
          message={t('RESERVATIONS.CALENDARS.OTHERS', 'Somebody else administers where this building goes.')}
        />
      ) : (
        <BannerAlert
          type="warning"
          message={t(
            'RESERVATIONS.CALENDARS.LOCATION_UNREAD',
            'The location that it goes to didn’t load. Its rooms stay as they are.',
          )}
        >
          <TextButton onClick={onTryAgain}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
        </BannerAlert>
      )}
    </div>
  )
}

/**
 * Drawn only for a building that is imported and has floors, so floors here aren't asked for
 * before they can be of use.
 */
const Floors = observer(function Floors({ building, mapping }: Omit<Props, 'onChooseLocation'>) {
  const choice = mapping.findChoice(building)
  const { importOption, selectedLocation = '' } = choice
  // The option counts as well as the type: with newLocation, the selected location is the one that
  // the new building will lie in, and its floors are not this building's.
  const isInBuilding = importOption === 'existingLocation' && isBuilding(mapping.findTarget(selectedLocation))
  // This is undefined before the first read, then reading, and at last a list or failed. Only a
  // list gives options; the other states count as no floors.
  const found = isInBuilding ? mapping.findFloors(selectedLocation) : []
  const floorsHere = Array.isArray(found) ? found : []
  // Runs again when the location changes. readFloors returns at once if the list is there or on
  // its way, so several open buildings that go to one location share a request. After a failure
  // nothing here changes, so the button below has to ask again.
  useEffect(() => {
    if (isInBuilding) void mapping.readFloors(selectedLocation)
  }, [isInBuilding, selectedLocation, mapping])
  // A floor isn't saved by itself. The present choice of the whole building goes along, and the
  // result replaces it in the mapping.
  const choose = (id: string, floor: FloorTarget) => mapping.choose(building, chooseFloor(choice, id, floor))
  return (
    <>
      {found === 'failed' && (
        <LoadFailure
          text={t('LOCATIONS.ERRORS.FLOORS', 'Error getting floors for the building')}
          onTryAgain={() => void mapping.readFloors(selectedLocation)}
        />
      )}
      <ul className={styles.floors} aria-label={t('RESERVATIONS.CALENDARS.FLOORS', 'Floors')}>
        {building.floors.map(({ id, name, resourceCount = 0 }) => {
          // A floor without an entry counts as not imported.
          const floor = choice.floors[id] ?? { importOption: 'dontImport' }
          // Keeps existingFloor on offer while the floors here are still loading or have failed,
          // so a saved mapping doesn't lose its label. Switching to existingFloor passes no
          // selectedFloor, so the second select starts without a value.
          const isExisting = floor.importOption === 'existingFloor'
          const isMissing = isFloorUnfinished(floor) && mapping.list.showsMissing
          return (
            <li key={id} className={styles.floor}>
              <span className={styles.words}>
                <bdi className={styles.name}>{name}</bdi>
                <span className={styles.note}>{countRooms(resourceCount)}</span>
              </span>
              <Select
                aria-label={t('RESERVATIONS.CALENDARS.IMPORT_FLOOR', 'Import {{name}}', { name })}
                options={listFloorImports({
                  canBeNew: isInBuilding || importOption === 'newLocation' || floor.importOption === 'newFloor',
                  canExist: floorsHere.length > 0 || isExisting,
                })}
                value={floor.importOption}
                onChange={(chosen) => choose(id, { importOption: chosen })}
              />
              {isExisting && (
                <Select
                  aria-label={t('RESERVATIONS.CALENDARS.FLOOR_HERE', 'Floor here for {{name}}', { name })}
                  placeholder={t('RESERVATIONS.CALENDARS.CHOOSE_FLOOR', 'Choose a floor')}
                  options={floorsHere}
                  value={floor.selectedFloor ?? null}
                  error={isMissing ? t('RESERVATIONS.CALENDARS.FLOOR_MISSING', 'Which floor is it?') : undefined}
                  onChange={(selectedFloor) => choose(id, { importOption: 'existingFloor', selectedFloor })}
                />
              )}
            </li>
          )
        })}
      </ul>
    </>
  )
})
