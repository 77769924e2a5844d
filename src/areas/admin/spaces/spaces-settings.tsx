import { SpaceSettingsForm } from '~/parts/feeds/settings/space-settings-form'

/** What holds for all communities and posts. */
export default function SpacesSettings() {
  return <SpaceSettingsForm hasCommunities />
}
