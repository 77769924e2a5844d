import { ScreenView } from '~/kit/layout/screen-view'

/** Everything about displays: their list, each of them, and how new ones come. */
export default function DevicesPage() {
  return <ScreenView />
}
