import { useCurrentStateAndParams } from '@uirouter/react'
import type { ReactNode } from 'react'
import type { IconShape } from '~/kit/icons/icon'
import { PageColumns } from '~/kit/layout/page-parts'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { EditingPage } from './editor-page'

interface Props {
  title: string
  backHref?: string
  action?: ReactNode
  sections: readonly (StateReference & { label: string; icon: IconShape })[]
  children: ReactNode
}

/**
 * What is settled once for many records: its sections on the side, and the open one beside them. A section that is saved has
 * a `DraftSaveBar`.
 */
export const SettingsPage = ({ title, sections, children, ...page }: Props) => (
  <EditingPage title={title} {...page}>
    <SettingsSections title={title} sections={sections}>
      {children}
    </SettingsSections>
  </EditingPage>
)

/** The same inside an `EditingPage`, for settings that are one of its tabs. */
export function SettingsSections({ title, sections, children }: Pick<Props, 'title' | 'sections' | 'children'>) {
  const { name: current = '' } = useCurrentStateAndParams().state
  return (
    <PageColumns
      sideAt="start"
      side={
        <SideNavi breakpoint="tabletLandscape" aria-label={title}>
          {sections.map(({ label, icon, ...section }) => (
            <SideNaviTab
              key={section.state}
              icon={icon}
              href={routerService.getHrefOf(section) ?? undefined}
              isActive={current === section.state || current.startsWith(`${section.state}.`)}
            >
              {label}
            </SideNaviTab>
          ))}
        </SideNavi>
      }
    >
      {children}
    </PageColumns>
  )
}
