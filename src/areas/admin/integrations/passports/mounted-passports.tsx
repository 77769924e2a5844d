import { EditingPage } from '~/parts/editing/editor-page'
import { t } from '~/platform/texts/texts'
import PassportHome from './passport-home'

/** The list as a page by itself, outside its section. */
const MountedPassports = () => (
  <EditingPage title={t('PASSPORTS.HOME.TITLE', 'Passports')}>
    <PassportHome />
  </EditingPage>
)
export default MountedPassports
