import { observer } from 'mobx-react-lite'
import { usePicture } from '~/kit/media/use-picture'
import { building } from './building'
import * as styles from './reception.css'

export const BuildingPicture = observer(function BuildingPicture() {
  const { url = 'images/lgcta/desk-dude.svg', onError } = usePicture(building.picture)
  return (
    <div className={styles.picture}>
      <img className={styles.filling} src={url} alt="" onError={onError} />
    </div>
  )
})
