import { useState } from 'react'
import { isFilterOn, type VisitorFilters } from '~/data/visitors/visitor-choices'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { FiltersFooter } from '~/parts/records/filters-footer'
import { UserField } from '~/parts/users/user-field'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { VisitorPurposesDropdown, VisitorStatusDropdown, VisitorTypesDropdown } from './visitor-dropdowns'

/** Which visits a list shows: who comes, what for, how far they are, and to whom. */
export default function VisitorFiltersDialog({ resolve, close, dismiss }: DialogProps<'visitorFiltersModal'>) {
  const { defaultFilters, hasHosts = false } = resolve.model
  const [filters, setFilters] = useState<Required<VisitorFilters>>({ ...defaultFilters, ...resolve.model.filters })
  const { visitorType, purpose, checkinStatus, hostId } = filters
  const set = (changes: VisitorFilters) => setFilters({ ...filters, ...changes })
  return (
    <>
      <ModalHeader>{t('EMPLOYEEAPP.VISITORS.LABELS.WHICH_VISITS', 'Which visits?')}</ModalHeader>
      <ModalBody className={widerStack}>
        <VisitorStatusDropdown
          label={t('COMMON.LABELS.STATUS', 'Status')}
          options={{ includeAll: true }}
          model={checkinStatus}
          onChange={(value) => set({ checkinStatus: value })}
        />
        <VisitorTypesDropdown
          label={t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPE', 'Visitor type')}
          options={{ includeAll: true }}
          model={visitorType}
          onChange={(value) => set({ visitorType: value })}
        />
        <VisitorPurposesDropdown
          label={t('EMPLOYEEAPP.VISITORS.LABELS.PURPOSE', 'Purpose')}
          options={{ includeAll: true }}
          model={purpose}
          onChange={(value) => set({ purpose: value })}
        />
        {hasHosts && (
          <UserField
            label={t('EMPLOYEEAPP.VISITORS.LABELS.HOST', 'Host')}
            placeholder={t('EMPLOYEEAPP.VISITORS.LABELS.ALL_HOSTS', 'All hosts')}
            allowEmptyValue
            value={isFilterOn(hostId) ? { id: hostId } : null}
            onChange={(host) => set({ hostId: host?.id ?? 'all' })}
          />
        )}
      </ModalBody>
      <FiltersFooter
        onReset={() => setFilters(defaultFilters)}
        onCancel={() => dismiss('cancel')}
        onShow={() => close(filters)}
      />
    </>
  )
}
