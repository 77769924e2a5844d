/** Where an instance's services answer, at its own address. */
export const apiPath = '/api/v3/'
