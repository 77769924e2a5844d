import { modalHelper } from '~/data/dialogs/modal-helper'
import { InlineMarkup } from '~/kit/feedback/inline-markup'
import { FieldFrame, type FieldTexts } from '~/kit/fields/field-frame'
import { OpenerBox } from '~/kit/fields/opener-box'
import { useNamedRow } from '~/kit/fields/use-named-row'
import { Icon } from '~/kit/icons/icon'
import { useLoaded } from '~/kit/layout/use-loaded'
import { isEmpty } from '~/platform/guids'
import { sessionService } from '~/platform/session/session-service'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { NetworkTreeOptions } from './arrange-networks'
import { locationIcon } from './location-icon'
import { type ChosenNetwork, isInBuilding } from './chosen-network'
import { notLoaded } from './network-tree-store'
import { countNetworks, findNetwork } from './reachable-networks'

interface Props extends FieldTexts {
  /** An `id` is enough: the field finds the name. */
  network?: ChosenNetwork | null
  /** Which locations can be chosen. */
  options?: NetworkTreeOptions
  placeholder?: string
  /** May stay empty, and be cleared. Otherwise it begins with the location where people are signed in. */
  allowEmptyValue?: boolean
  isDisabled?: boolean
  id?: string
  'aria-label'?: string
  /** With what the field shows now: hosts that store a location take it from here. */
  onLoad?: (loaded: { network: ChosenNetwork | null }) => void
  /** Null when somebody has cleared it. */
  onChange: (choice: { network: ChosenNetwork | null }) => void
}

/** One of the locations that people reach: <NetworkPickerInput label={t(…)} network={place} onChange={…} /> */
export function NetworkPickerInput({
  network,
  options,
  placeholder,
  allowEmptyValue = false,
  isDisabled = false,
  id,
  'aria-label': ariaLabel,
  onLoad,
  onChange,
  ...texts
}: Props) {
  const given = useNamedRow<ChosenNetwork>(network && !isEmpty(network.id) ? network : null, findNetwork)
  const showWith = (count: number | undefined) => given ?? (count && !allowEmptyValue ? currentNetwork() : null)
  const {
    result: count,
    hasFailed,
    reload,
  } = useLoaded(countNetworks, (count) => {
    if (count !== undefined) onLoad?.({ network: showWith(count) })
  })
  const shown = showWith(count)
  // As long as nobody knows how many there are, people may look.
  const hasFloors = options?.includeFloors || options?.includeZones
  const hasChoice = count === undefined || count > 1 || (count === 1 && (!shown || hasFloors))

  const choose = async () => {
    const choice: ChosenNetwork = { ...shown }
    // What may stay empty isn't filled by opening it.
    const ownOptions = { autoSelectFirstNetwork: !allowEmptyValue, ...options }
    try {
      await modalHelper.openNetworkPicker({ network: choice, options: ownOptions })
      onChange({ network: choice })
    } catch {
      // Nobody has chosen anything.
    }
    if (hasFailed) reload()
  }
  const error = texts.error ?? (hasFailed ? <InlineMarkup text={notLoaded()} /> : undefined)
  return (
    <FieldFrame {...texts} error={error} id={id} disabled={isDisabled} isGroup>
      {(names) => (
        <OpenerBox
          names={names}
          aria-label={ariaLabel}
          // Many buildings have a first floor.
          text={shown ? listFacts([shown.name, isInBuilding(shown) && shown.networkName]) : undefined}
          placeholder={placeholder ?? t('LOCATIONS.LABELS.CHOOSE', 'Choose a location')}
          start={shown && <Icon path={locationIcon(shown.type)} />}
          disabled={isDisabled || !hasChoice}
          isInvalid={Boolean(texts.error)}
          onOpen={() => void choose()}
          onClear={allowEmptyValue && shown && !isDisabled ? () => onChange({ network: null }) : undefined}
        />
      )}
    </FieldFrame>
  )
}

function currentNetwork(): ChosenNetwork | null {
  const { currentNetworkId, currentNetworkName } = sessionService.getUserSession()
  return currentNetworkId ? { id: String(currentNetworkId), name: currentNetworkName } : null
}
