export const mailTo = (email: string): string => `mailto:${encodeURIComponent(email)}`

export const callTo = (phoneNumber: string): string => `tel:${phoneNumber.replaceAll(/[^+\d]/g, '')}`
