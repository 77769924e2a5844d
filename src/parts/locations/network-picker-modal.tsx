import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { LocationChoice } from './location-choice'

/** Asks for a location, and writes it into the record that it was given. */
export default function NetworkPickerModal({ resolve, close, dismiss }: DialogProps<'networkPickerModal'>) {
  return (
    <LocationChoice
      {...resolve}
      onChoose={(network) => {
        change(resolve.network, network)
        close()
      }}
      onCancel={() => void dismiss('cancel')}
    />
  )
}
