import { ArrowDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ComponentType, type RefObject, use, useEffect, useLayoutEffect, useRef, useState } from 'react'
import type { Homepage } from '~/data/theme/homepage'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { useRegisteredComponent } from '~/kit/overlays/use-registered-component'
import { card } from '~/kit/styles/surfaces.css'
import { radii } from '~/kit/styles/tokens'
import { LoadFailure } from '~/parts/screens/load-failure'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import type { HomeWidgetProps, WidgetSize } from '../widget-contract'
import { homeWidgets } from '../widgets'
import { expectedHeight } from './expected-height'
import { FirstSight } from './first-sight'
import { keepInSight } from './keep-in-sight'
import { PreviewPlace } from './preview-place'
import type { LocalWidget } from './layout-store'
import * as styles from './placed-widget.css'
import { useTurn } from './use-turn'

interface Props {
  widget: LocalWidget
  size: WidgetSize
  homepage: Homepage
  /** The end of a column that may be shorter than those beside it. */
  isKeptInSight?: boolean
}

/**
 * A widget in its place: until it has loaded it is as high as it was last time, and when it breaks, only it is gone.
 * What comes late, where nothing was expected, pushes nothing away: people say when they want to see it.
 */
export const PlacedWidget = observer(function PlacedWidget({ widget, size, homepage, isKeptInSight = false }: Props) {
  // The table knows which component belongs to which kind; here any of them may stand.
  const load = homeWidgets[widget.type] as () => Promise<{ default: ComponentType<HomeWidgetProps> }>
  const place = useRef<HTMLDivElement>(null)
  const Placeholder = use(PreviewPlace)
  const isPlaceholder = Placeholder && widget.config.isPlaceholder
  const { height, isLoading, isLate, isKnown, isUnseen, finish, show } = useArrival(place, { widget, size, homepage })
  const isItsTurn = useTurn(place, isLoading && !isPlaceholder)
  const { Component, hasFailed, tryAgain } = useRegisteredComponent(load, isItsTurn && !isPlaceholder)

  useEffect(() => (isKeptInSight && place.current ? keepInSight(place.current) : undefined), [isKeptInSight])

  const { config } = widget
  return (
    <div
      ref={place}
      className={styles.place}
      data-ruled={(Component && config.display.horizontalRule) || undefined}
      data-arriving={(isLoading && !isKnown) || undefined}
      data-unseen={isUnseen || undefined}
      data-selected={config.isSelected || undefined}
      data-widget={Placeholder && widget.id}
      style={{ minHeight: isLoading && !isPlaceholder ? height : undefined }}
    >
      {isLate && (
        <Button category="raised" size="small" icon={ArrowDown} className={styles.late} onClick={show}>
          {t('EMPLOYEEAPP.HOME.ACTIONS.SHOW_LATE', 'New: {{name}}', { name: translatedText(widget, 'name') })}
        </Button>
      )}
      {isPlaceholder ? (
        <Placeholder widget={widget} size={size} />
      ) : Component ? (
        <ErrorBoundary Fallback={BrokenWidget}>
          <Component
            widget={widget}
            size={size}
            homepage={homepage}
            onLoad={finish}
            // The column sees it in the record.
            onHide={() => {}}
          />
        </ErrorBoundary>
      ) : hasFailed ? (
        <BrokenWidget onTryAgain={tryAgain} />
      ) : (
        <Skeleton height={height} borderRadius={radii.xl} />
      )}
    </div>
  )
})

const BrokenWidget = ({ onTryAgain }: { onTryAgain(): void }) => (
  <section className={card}>
    <LoadFailure onTryAgain={onTryAgain} />
  </section>
)

/** How a widget comes into its place. In a preview nothing is remembered, and nothing comes late. */
function useArrival(place: RefObject<HTMLElement | null>, { widget, size, homepage }: Omit<Props, 'isKeptInSight'>) {
  const isPreview = use(PreviewPlace) !== undefined
  const isPageInSight = use(FirstSight)
  const [isLoading, setIsLoading] = useState(true)
  const [isLate, setIsLate] = useState(false)
  const key = isPreview ? '' : `home.height ${homepage.id} ${widget.id} ${size}`
  const lastHeight = useLastHeight(place, key, widget, isLoading)
  const usualHeight = expectedHeight(widget, size)
  const height = lastHeight ?? usualHeight
  const isUnexpected = !isPreview && height === 0
  return {
    height,
    isLoading,
    isLate,
    /** It will be as high as it was, so that nothing below it moves. */
    isKnown: lastHeight !== undefined && (justLeft.has(key) || (height > 0 && usualHeight > 0)),
    isUnseen: isUnexpected && (isLoading || isLate),
    finish() {
      if (isLoading && isUnexpected && isPageInSight && wouldMovePage(place.current)) setIsLate(true)
      setIsLoading(false)
    },
    show: () => setIsLate(false),
  }
}

/** Whether something that appears there would move what people look at: it is in sight, or they have scrolled past it. */
const wouldMovePage = (place: HTMLElement | null): boolean =>
  (place?.getBoundingClientRect().top ?? 0) < window.innerHeight

/** The places that people have seen since the page opened. Also those that come and go are as they were. */
const justLeft = new Set<string>()

/** How high the place was when people last left it, also days ago; 0 for a widget that had nothing to show. */
function useLastHeight(
  place: RefObject<HTMLElement | null>,
  key: string,
  widget: LocalWidget,
  isLoading: boolean,
): number | undefined {
  useLayoutEffect(() => {
    const element = place.current
    const remember = () => {
      // A column behind another tab has no height at all.
      const height = widget.show === false ? 0 : (!isLoading && element?.offsetHeight) || undefined
      if (!key || height === undefined) return
      userPreferencesService.setPreference(key, height)
      justLeft.add(key)
    }
    // The last that a page hears before a phone ends it.
    document.addEventListener('visibilitychange', remember)
    return () => {
      document.removeEventListener('visibilitychange', remember)
      remember()
    }
  }, [place, key, widget, isLoading])
  const lastHeight = userPreferencesService.getPreference(key)
  return typeof lastHeight === 'number' ? lastHeight : undefined
}
