const form = /^\{?[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}\}?$/i

/** A new id of the form that servers use. Browsers have one of their own only on https pages. */
export const generateGuid = (): string =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replaceAll(/[xy]/g, (place) => {
    const [byte = 0] = crypto.getRandomValues(new Uint8Array(1))
    return (place === 'x' ? byte & 15 : (byte & 3) | 8).toString(16)
  })

/** Braces around it are fine. */
export const isGuid = (text: string | null | undefined): boolean => form.test(text ?? '')
