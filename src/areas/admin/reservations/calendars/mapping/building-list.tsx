/*
 * Draws the buildings that match the search as rows placed by their offset, each with a button
 * that opens its fields. Which rows are open and what was chosen live in the mapping, so a row
 * that leaves the page and returns looks the same. When mapping.check names a wanted building, the
 * list scrolls to it, focuses the field that is missing something and then reports back.
 */
import { ChevronDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useCallback, useLayoutEffect, useRef, useState } from 'react'
import { Icon } from '~/kit/icons/icon'
import { useVisibleRows } from '~/kit/lists/rows/use-visible-rows'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { BuildingFields } from './building-fields'
import { countRooms } from './import-labels'
import { type OutsideBuilding, type LocationMapping } from './location-mapping'
import * as styles from './mapping.css'

interface Props {
  mapping: LocationMapping
  /**
   * Gets the building, since one dialog serves all rows.
   */
  onChooseLocation(building: OutsideBuilding): void
}

/** Hundreds of buildings. Only those in sight are drawn, and only those that somebody has opened have fields. */
export const BuildingList = observer(function BuildingList({ mapping, onChooseLocation }: Props) {
  const { shown, wanted } = mapping.list
  const container = useRef<HTMLUListElement>(null)
  // The row that had focus last, or -1 before any had it. Focus on a field inside a row counts
  // too, as React's focus events bubble. It is a position in shown, not an id.
  const [focusedIndex, setFocusedIndex] = useState(-1)
  // 64 is the least height of a closed row in the styles; measureElement supplies the real one, as
  // open rows are taller. Keys are building ids, so a measured height stays with its building when
  // a search moves it to another position.
  const { rows, margin } = useVisibleRows({
    container,
    count: shown.length,
    keptIndex: focusedIndex,
    usualSize: 64,
    getItemKey: useCallback((index) => shown[index]?.id ?? index, [shown]),
  })

  // Where something is missing, people go on. The row may have to come into sight first.
  useLayoutEffect(() => {
    // Has no dependency list, so it runs after every render. The first pass may only scroll; a
    // later render, with the row drawn, finds the field. check has already opened the building and
    // cleared the search, so the building is in shown.
    const index = wanted ? shown.findIndex(({ id }) => id === wanted) : -1
    if (index < 0) return
    const row = container.current?.querySelector(`[data-index="${index}"]`)
    const field = row?.querySelector<HTMLElement>('button[data-invalid], [data-invalid] button')
    if (!field) return rows.scrollToIndex(index, { align: 'center' })
    field.focus()
    // Clears wanted only after the focus has been set. If it stayed, each later render would pull
    // the focus back here.
    mapping.hasShown()
  })

  return (
    <ul
      ref={container}
      className={styles.list}
      aria-label={t('RESERVATIONS.CALENDARS.BUILDINGS', 'Buildings')}
      style={{ height: rows.getTotalSize() }}
    >
      {rows.getVirtualItems().map(({ key, index, start }) => {
        // The index may lie past the end when a search has just shortened the list; such a row is
        // left out.
        const building = shown[index]
        return (
          building && (
            <li
              key={key}
              ref={rows.measureElement}
              data-index={index}
              aria-setsize={shown.length}
              aria-posinset={index + 1}
              className={styles.row}
              style={{ top: start - margin }}
              onFocus={() => setFocusedIndex(index)}
            >
              <Building building={building} mapping={mapping} onChooseLocation={onChooseLocation} />
            </li>
          )
        )
      })}
    </ul>
  )
})

const Building = observer(function Building({
  building,
  mapping,
  onChooseLocation,
}: Props & { building: OutsideBuilding }) {
  const { id, name, location, resourceCount } = building
  // Read here and not in the list, so opening a building redraws its own row.
  const isOpen = mapping.opened.has(id)
  return (
    <>
      <button type="button" aria-expanded={isOpen} className={styles.opener} onClick={() => mapping.toggle(id)}>
        <span className={styles.words}>
          <bdi className={styles.name}>{name}</bdi>
          <span className={styles.note}>{listFacts([location, countRooms(resourceCount)])}</span>
        </span>
        <span className={styles.choice}>{describe(building, mapping)}</span>
        <Icon path={ChevronDown} className={styles.mark} />
      </button>
      {isOpen && (
        <BuildingFields building={building} mapping={mapping} onChooseLocation={() => onChooseLocation(building)} />
      )}
    </>
  )
})

/** Where it goes, at a glance. */
function describe(building: OutsideBuilding, mapping: LocationMapping): string {
  const { importOption, selectedLocation } = mapping.findChoice(building)
  if (importOption === 'dontImport') {
    return mapping.isGone(building)
      ? t('RESERVATIONS.CALENDARS.GONE', 'Its location is gone')
      : t('RESERVATIONS.CALENDARS.NOT_IMPORTED', 'Not imported')
  }
  const name = mapping.findTarget(selectedLocation)?.name
  // Comes before the check for a name, because a building without a location has no name to show
  // either.
  if (!selectedLocation) return t('RESERVATIONS.CALENDARS.LOCATION_MISSING', 'Where is it?')
  // A location can be set without its name being known: one outside the tree that somebody else
  // administers is never read, so the row just says that it is imported.
  if (!name) return t('RESERVATIONS.CALENDARS.IMPORTED', 'Imported')
  return importOption === 'newLocation' ? t('RESERVATIONS.CALENDARS.NEW_IN', 'New, in {{name}}', { name }) : name
}
