/** Queries are escaped as strictly as the forms for the user's services. */
export { HttpUserManagerUrlCodec as StrictParameterCodec } from '@modules/core/api/user-manager/http-user-manager-url-codec';
