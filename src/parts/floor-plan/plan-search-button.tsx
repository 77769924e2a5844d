import { Search, ZoomIn } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { SuggestionSheet } from '~/kit/fields/suggestion-sheet'
import { MatchedText } from '~/kit/fields/suggestion-list'
import { useSuggestionList } from '~/kit/fields/use-suggestion-list'
import { Icon } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { grow } from '~/kit/styles/arranging.css'
import { cutOff, soft } from '~/kit/styles/text.css'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { type PlanSuggestion, planSearch } from './plan-search'
import * as styles from './floor-plan-viewer.css'
import type { ViewerStore } from './viewer-store'

/** Finds places and people: those of this floor at once, then those of the whole building. */
export const PlanSearchButton = observer(function PlanSearchButton({ viewer }: { viewer: ViewerStore }) {
  const button = useRef<HTMLElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const { keywords, filters } = viewer.state
  const prompt = filters.showAttendees
    ? t('EMPLOYEEAPP.RESERVATIONS.MAP.FIND_PLACES_AND_PEOPLE', 'Find a place or a colleague')
    : t('EMPLOYEEAPP.RESERVATIONS.MAP.FIND_PLACES', 'Find a place')

  const { inputProps, listProps } = useSuggestionList<PlanSuggestion>({
    typed: keywords,
    isOpen,
    setIsOpen,
    isChosen: () => false,
    onChoose(found) {
      setIsOpen(false)
      void planSearch.show(viewer, found)
    },
    getRowsAtHand: (text) => planSearch.doSearch(viewer, text),
    retrieveItemsAsync: (text) => planSearch.searchBuilding(viewer, text),
    renderItem: (found, typed) => <FoundRow found={found} typed={typed} />,
    footerItems: keywords.trim()
      ? [
          {
            label: t('EMPLOYEEAPP.RESERVATIONS.MAP.SHOW_ALL', 'Show all that match on this floor'),
            icon: ZoomIn,
            onClick: () => planSearch.onSearch(viewer, keywords),
          },
        ]
      : [],
    emptyText: t('EMPLOYEEAPP.SEARCH.LABELS.NOTHING_FOUND', 'Nothing found. Try another word.'),
    hidesEarlier: true,
  })
  return (
    <>
      <Button
        ref={button}
        category="raised"
        size="small"
        icon={Search}
        aria-label={prompt}
        aria-haspopup="dialog"
        onClick={() => {
          change(viewer.state, { keywords: '' })
          setIsOpen(true)
        }}
      >
        <span className={`${cutOff} ${styles.onlyWide}`}>{keywords || t('COMMON.ACTIONS.FIND', 'Find')}</span>
      </Button>
      <SuggestionSheet
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
        triggerRef={button}
        title={prompt}
        placeholder={prompt}
        typed={keywords}
        setTyped={(text) => change(viewer.state, { keywords: text })}
        inputProps={inputProps}
        listProps={listProps}
      />
    </>
  )
})

const FoundRow = ({ found, typed }: { found: PlanSuggestion; typed: string }) => (
  <>
    {found.isPerson ? (
      <Avatar url={found.photo} text={found.name} size={28} isDecorative />
    ) : (
      found.icon && <Icon path={found.icon} />
    )}
    <bdi className={`${grow} ${cutOff}`}>
      <MatchedText text={found.name} typed={typed} />
    </bdi>
    {found.floorName && <span className={`${soft} ${cutOff}`}>{found.floorName}</span>}
  </>
)
