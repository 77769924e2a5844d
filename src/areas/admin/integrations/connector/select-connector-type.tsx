import { observer } from 'mobx-react-lite'
import { connectorHelper } from '~/data/feed-connectors/connector-helper'
import { Choice, ChoiceGroup } from '~/kit/fields/choice-group'
import { grow, wideRow } from '~/kit/styles/arranging.css'
import { bold, softOnGrey, text } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import type { ConnectorEditor } from './connector-editor'
import { listConnectorTypes } from './connector-types'

/** From where the posts will come. */
export const SelectConnectorType = observer(function SelectConnectorType({ editor }: { editor: ConnectorEditor }) {
  const types = listConnectorTypes()
  return (
    <ChoiceGroup
      aria-label={t('CONNECTORS.TYPES.LABEL', 'Where the posts come from')}
      value={editor.state.connectorType}
      onValueChange={(id) => {
        const chosen = types.find(({ type }) => type === id)
        if (chosen) editor.selectType(chosen.type)
      }}
    >
      {types.map(({ type, name, description }) => (
        <Choice key={type} id={type}>
          <span className={wideRow}>
            <img src={connectorHelper.getConnectorIcon(type)} width={40} height={40} alt="" />
            <span className={grow}>
              <span className={bold}>{name}</span>
              <br />
              <span className={`${text.bodySm} ${softOnGrey}`}>{description}</span>
            </span>
          </span>
        </Choice>
      ))}
    </ChoiceGroup>
  )
})
