import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'

/** What people find in outside services when they search. */
export default function EmployeeAppSearchIntegrations() {
  return <ScreenBundleHost name="searchIntegrations" props={{}} />
}
