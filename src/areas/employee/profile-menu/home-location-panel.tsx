import { networkService } from '~/data/locations/network-service'
import { saveHomeLocation } from '~/data/users/home-location'
import type { User } from '~/data/users/user'
import { Thumbnail } from '~/kit/media/thumbnail'
import { imagePreview } from '~/platform/requests/media-addresses'
import { ChoiceList } from './choice-list'

/** Where the person usually works. It decides which home page, news and rooms come first. */
export const HomeLocationPanel = ({ user, title }: { user: User; title: string }) => (
  <ChoiceList
    aria-label={title}
    retrieveItemsAsync={networkService.getHomeLocationsMe}
    chosenId={user.homeNetworkId}
    Picture={LocationPicture}
    onChoose={({ id }) => id !== user.homeNetworkId && saveHomeLocation(id)}
  />
)

const LocationPicture = ({ id }: { id: string }) => <Thumbnail imageSrc={imagePreview(id)} kind="building" size={48} />
