import { widerStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import { PermissionField, type PermissionsProps } from './permission-field'
import { roles } from './permission-list'

export interface ChannelPermissionsProps extends PermissionsProps {
  /** For channels that have no editors. */
  publisherOnly?: boolean
  /** What the two may do, where it isn't a channel of displays. */
  hints?: { publishers: string; editors: string }
}

/** Who may work on a channel. */
export const EditChannelPermissionsSettings = ({
  publisherOnly = false,
  hints,
  ...properties
}: ChannelPermissionsProps) => (
  <div className={widerStack}>
    <PermissionField
      {...properties}
      role={roles.publisher}
      label={t('CHANNELS.PERMISSIONS.PUBLISHERS', 'Publishers')}
      hint={
        hints?.publishers ??
        t('CHANNELS.PERMISSIONS.PUBLISHERS_HINT', 'Change it, decide where it plays, and who may do so')
      }
    />
    {!publisherOnly && (
      <PermissionField
        {...properties}
        role={roles.editor}
        label={t('CHANNELS.PERMISSIONS.EDITORS', 'Editors')}
        hint={hints?.editors ?? t('CHANNELS.PERMISSIONS.EDITORS_HINT', 'Change what it plays')}
      />
    )}
  </div>
)

/** Who may work on a channel group, and so on all its channels. */
export const EditChannelGroupPermissionSettings = (properties: PermissionsProps) => (
  <PermissionField
    {...properties}
    role={roles.groupPublisher}
    label={t('CHANNELS.PERMISSIONS.PUBLISHERS', 'Publishers')}
    hint={t('CHANNELS.PERMISSIONS.GROUP_HINT', 'Change the group and each of its channels, and decide where they play')}
  />
)
