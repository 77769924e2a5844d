/*
 * Shows the visitor controls side by side, each bound to its own piece of local state, so that a
 * choice in one leaves the others alone. The visitor configuration is refreshed when the page
 * mounts. The registration at the end doesn't depend on these choices: it loads its own visitor
 * and fields and appears once they are there.
 */
import { useEffect, useState } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { visitorChoices } from '~/data/visitors/visitor-choices'
import type { ChosenVisitor } from '~/data/visitors/visitor-lookup'
import { visitorsApiService } from '~/data/visitors/visitors-api-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { stack, wrappingRow } from '~/kit/styles/arranging.css'
import { CardVisitorThumbnail } from '~/parts/visitors/card-visitor-thumbnail'
import {
  VisitorPurposesDropdown,
  VisitorTypesDropdown,
  VisitorTypesMultiselect,
} from '~/parts/visitors/visitor-dropdowns'
import { VisitorField } from '~/parts/visitors/visitor-field'
import { VisitorFiltersBtn } from '~/parts/visitors/visitor-filters-btn'
import { VisitorSidebarRegistration } from '~/parts/visitors/visitor-sidebar-registration'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Booking', title: 'Visitors', Example: Visitors }

function Visitors() {
  // The void drops whatever the call returns, because React accepts nothing but a cleanup function
  // or undefined from an effect. The empty list keeps it from running again after each choice.
  useEffect(() => void eaVisitorsService.refreshVisitorUserConfiguration(), [])
  const [visitor, setVisitor] = useState<ChosenVisitor | null>(null)
  // Chosen from the start, here and in types below, so that both controls open with a value that
  // they have to show.
  const [type, setType] = useState('courier')
  const [types, setTypes] = useState(['guest', 'courier'])
  const [purpose, setPurpose] = useState('')
  const [filters, setFilters] = useState(visitorChoices.getDefaultVisitorFilters())
  return (
    <div className={fields}>
      <State name="Somebody from the directory, or an address">
        <div className={stack}>
          <VisitorField label="Visitor" allowEmptyValue value={visitor} onChange={setVisitor} />
        </div>
      </State>
      <State name="A type that isn’t offered any more">
        <div className={stack}>
          <VisitorTypesDropdown label="Visitor type" model={type} onChange={setType} />
          <VisitorTypesMultiselect label="Visitor types" model={types} onChange={setTypes} />
        </div>
      </State>
      <State name="Why they come">
        <div className={stack}>
          <VisitorPurposesDropdown label="Purpose" model={purpose} onChange={setPurpose} />
        </div>
      </State>
      <State name="Which visits a list shows">
        <VisitorFiltersBtn filters={filters} options={{ hasHosts: true }} onChange={setFilters} />
      </State>
      <State name="One visitor, and a party">
        <div className={wrappingRow}>
          <CardVisitorThumbnail model={faces.slice(0, 1)} />
          <CardVisitorThumbnail model={faces} />
        </div>
      </State>
      <State name="What is known of a visitor" wide>
        <Registration />
      </State>
    </div>
  )
}

/**
 * The full name doubles as the id, so the names have to differ. The list stands below Visitors but
 * is read when that renders, after the module has been evaluated. The first thumbnail gets one
 * face, the second all five.
 */
const faces = ['Elif Sarı', 'Ada Kowalczyk', 'Tomás Figueira', 'Priya Raman', 'Ann Larkfield'].map((fullName) => ({
  id: fullName,
  fullName,
}))

function Registration() {
  const { result } = useLoaded(async () => {
    // The two requests don't need each other, so they run at the same time; if either is rejected,
    // the whole load is.
    const [found, { visitorFields }] = await Promise.all([
      visitorsApiService.searchVisitors({ emails: ['elif@norwick.example'] }),
      visitorsApiService.getConfiguration(),
    ])
    // If nobody is found, visitor is undefined, and the && below hands that on as the result, so
    // the component renders nothing instead of a registration without a visitor.
    const [visitor] = found.items
    return visitor && { visitor, visitorFields }
  })
  return result ? <VisitorSidebarRegistration model={result} /> : null
}
