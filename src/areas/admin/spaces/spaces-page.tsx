import { useCurrentStateAndParams } from '@uirouter/react'
import { PageColumns } from '~/kit/layout/page-parts'
import { ScreenView } from '~/kit/layout/screen-view'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import { EditingPage } from '~/parts/editing/editor-page'
import { t } from '~/platform/texts/texts'
import { findSpaceView, listSpaceSections } from './space-views'

/** Topics and communities, and who may start and change them. */
export default function SpacesPage() {
  const { state, params } = useCurrentStateAndParams()
  const { type, location } = params
  const [, section] = (state.name ?? '').split('.')
  const current = section === 'directory' ? findSpaceView(type) : section
  const title = t('SPACES.TITLE', 'Spaces')
  return (
    <EditingPage title={title}>
      <PageColumns
        sideAt="start"
        side={
          <SideNavi breakpoint="tabletLandscape" aria-label={title}>
            {listSpaceSections(location ?? undefined).map((entry) => (
              <SideNaviTab
                key={entry.id}
                icon={entry.icon}
                href={entry.href ?? undefined}
                isActive={entry.id === current}
              >
                {entry.title}
              </SideNaviTab>
            ))}
          </SideNavi>
        }
      >
        <ScreenView />
      </PageColumns>
    </EditingPage>
  )
}
