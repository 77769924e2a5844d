import { LayoutTemplate } from 'lucide-react'
import type { ReactNode } from 'react'
import { SettingsPage } from '~/parts/editing/settings-page'
import { getListHref } from '~/parts/records/use-list-query'
import { t } from '~/platform/texts/texts'

/** The frame of each page with settings for all channels. */
export const RazChannelsSettings = ({ action, children }: { action?: ReactNode; children: ReactNode }) => (
  <SettingsPage
    title={t('CHANNELS.SETTINGS.TITLE', 'Channel settings')}
    backHref={getListHref('channels.directory.channels')}
    action={action}
    sections={[
      {
        state: 'channels.settings.devicetemplate',
        label: t('CHANNELS.SETTINGS.TEMPLATES', 'Display Templates'),
        icon: LayoutTemplate,
      },
    ]}
  >
    {children}
  </SettingsPage>
)
