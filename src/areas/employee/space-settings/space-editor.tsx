import { type ComponentType, type ReactNode, Suspense, use, useMemo, useState } from 'react'
import { BackButton } from '~/kit/buttons/back-button'
import { SavedTogether } from '~/kit/fields/saved-together'
import type { IconShape } from '~/kit/icons/icon'
import { letKeyboardScroll } from '~/kit/layout/focusable'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import { CloseButton, DialogFrameContext } from '~/kit/overlays/dialog-parts'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { text } from '~/kit/styles/text.css'
import { EditingPlaces } from '~/parts/editing/editor-page'
import { LoadingForm } from '~/parts/editing/editor-states'
import { LoadFailure } from '~/parts/screens/load-failure'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import * as styles from './space-editor.css'
import type { SpaceEditing } from './use-space-editing'

/** What every tab is drawn with, besides the topic or the community. Each begins anew when it is opened. */
export interface SpaceTabProps {
  /** Opens another tab, once people have answered about what they haven't saved. */
  onTabClick(tab: string): void
  /** Ends the settings. `hasChanged`: something looks different now. */
  onClose(hasChanged: boolean): void
}

export interface SpaceTab<Props> {
  value: string
  label: string
  icon: IconShape
  /** Not offered here. Another tab may lead to it. */
  isHidden?: boolean
  Panel: ComponentType<Props & SpaceTabProps>
}

interface Props {
  editing: SpaceEditing
  /** Missing until it is read. */
  name: string | undefined
  tabs: readonly Omit<SpaceTab<never>, 'Panel'>[]
  /** Beside the name: what else can be done with it. */
  menu?: ReactNode
  /** The open tab, or what stands there until it has loaded. */
  children: ReactNode
}

/** The settings of a topic or a community: its tabs, the open one, and below it the bar that saves. */
export function SpaceEditor({ editing, name, tabs, menu, children }: Props) {
  const { activeTab, onTabClick, leave, onChanges } = editing
  const [saveBar, setSaveBar] = useState<HTMLElement | null>(null)
  const places = useMemo(() => ({ saveBar, onChanges }), [saveBar, onChanges])
  const dialog = use(DialogFrameContext)
  const settings = t('COMMON.LABELS.SETTINGS', 'Settings')
  return (
    <div className={styles.frame}>
      <header className={styles.top}>
        {!dialog && <BackButton className={styles.back} onClick={() => void leave()} />}
        <h2 id={dialog?.titleId} className={`${text.heading3} ${styles.name}`}>
          <bdi>{name === undefined ? settings : readableName(name)}</bdi>
        </h2>
        {menu}
        {dialog && <CloseButton className={styles.close} />}
      </header>
      <div className={styles.body}>
        {tabs.length > 0 && (
          <SideNavi size="large" breakpoint="tabletLandscape" aria-label={settings} className={styles.tabs}>
            {tabs
              .filter(({ isHidden }) => !isHidden)
              .map(({ value, label, icon }) => (
                <SideNaviTab key={value} icon={icon} isActive={value === activeTab} onClick={() => onTabClick(value)}>
                  {label}
                </SideNaviTab>
              ))}
          </SideNavi>
        )}
        {/* Each begins at its top. */}
        <div key={activeTab} ref={letKeyboardScroll} className={styles.panel}>
          <EditingPlaces value={places}>
            <ErrorBoundary Fallback={LoadFailure} subject={activeTab}>
              <SavedTogether>
                <Suspense fallback={<LoadingForm />}>{children}</Suspense>
              </SavedTogether>
            </ErrorBoundary>
          </EditingPlaces>
        </div>
      </div>
      <div ref={setSaveBar} className={styles.saveBar} />
    </div>
  )
}
