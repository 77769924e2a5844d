// What `registrations.ts` leaves for later.
import.meta.glob('../areas/admin/**/{routes,dialogs,screens}.ts', { eager: true })
