// What `registrations.ts` leaves for later.
import.meta.glob('../areas/{admin,samples}/**/{routes,dialogs,screens}.ts', { eager: true })
