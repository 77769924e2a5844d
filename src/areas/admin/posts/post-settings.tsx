import { SpaceSettingsForm } from '~/parts/feeds/settings/space-settings-form'

/** What holds for all posts. */
export default function PostSettings() {
  return <SpaceSettingsForm />
}
