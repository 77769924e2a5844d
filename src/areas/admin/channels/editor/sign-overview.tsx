import { observer } from 'mobx-react-lite'
import { BannerAlert } from '~/kit/media/banner-alert'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import * as styles from './editor-page.css'
import { useOpenChannel } from './open-channel'
import EditSignPage from './sign-page'

/** Where an advanced channel opens. */
export default observer(function EditSignOverview() {
  const { signs } = useOpenChannel()
  const isNew = signs.item?.type === RAZEnums.SignsType.Advanced && signs.item.layouts.length === 0
  return (
    <>
      {isNew && (
        <div className={styles.hint}>
          <BannerAlert
            message={t(
              'CHANNELS.SIGNS.HINT',
              'Select the edit tab and add a layout to start creating your advanced channel.',
            )}
          />
        </div>
      )}
      <EditSignPage />
    </>
  )
})
