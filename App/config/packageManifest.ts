/** The release number of the app's makers, shown beside the phone's own version number */
export const packageManifest = { name: 'brivola', version: '2.6.7' } as const
