/*
 * Signs staff in and out, changes passwords, and keeps what the app stores for a person. Login and
 * the password change sit in an area of their own because they work without a token; they find the
 * account by email and password instead. The other handlers rely on call.account, call.staff and
 * call.token being set. A new token is handed back by putting it in call.renewedToken, not in the
 * reply of the handler.
 */
import type { Call } from '../http/Call';
import { saveTexts } from '../http/Fields';
import { Refusal, refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import type { Facility } from '../world/facilities';
import type { Account } from '../world/staff';

const userOf = ({ id, firstName, lastName, email, pictureUrl }: Account) => ({
  id,
  firstName,
  lastName,
  email,
  pictureUrl,
});

/**
 * Takes the settings and class rules off the facility, so the list of facilities stays small;
 * ExtendedSettings has a call of its own.
 */
const accountFacility = (facility: Facility) => {
  const { oldExtendedSettings, extendedSettings, classRules, ...shown } = facility;
  return shown;
};

function findAccount(call: Call, email: string, password: string): Account {
  // The email is trimmed and lower-cased before an exact comparison, so accounts must hold theirs
  // in lower case. The password is compared as typed.
  const wanted = email.trim().toLowerCase();
  const account = call.world.accounts.find((one) => one.email === wanted);
  // For an unknown email the left side is undefined, which differs from every text, so both
  // failures give the same message. After this line the account is sure to exist.
  if (account?.password !== password) throw refuse.invalid('The email or password is incorrect.');
  return account;
}

function login(call: Call) {
  const account = findAccount(call, call.body.text('username'), call.body.text('password'));
  // Checked after the password and before a token is issued, so an expired account gets no token.
  // The field tells this refusal from a wrong password, which has none.
  if (account.passwordExpired) {
    throw new Refusal({
      type: 'Security',
      field: 'PasswordExpired',
      errorMessage: 'Your password has expired, please enter a new password.',
    });
  }
  call.renewedToken = call.tokens.issue({ userId: account.id, ended: false });
  return { userContext: userOf(account), facilities: account.facilities.map(accountFacility) };
}

/**
 * The three lookaheads ask for a lower-case letter, a capital and something outside a-z and A-Z;
 * \S{8,20} then sets the length and rules out spaces. Swimming7 passes with nine characters, while
 * tooplain fails for want of a capital.
 */
const passwordRule = /^(?=.*[a-z])(?=.*[A-Z])(?=.*[^a-zA-Z])\S{8,20}$/;

function changePassword(call: Call) {
  const account = findAccount(call, call.body.text('email'), call.body.text('oldPassword'));
  const newPassword = call.body.text('newPassword');
  if (!passwordRule.test(newPassword)) {
    throw refuse.invalid(
      'The new password must contain between 8 and 20 characters, upper-case and lower-case letters, and a number or symbol.',
      'newPassword',
    );
  }
  if (newPassword === account.password) {
    throw refuse.invalid('The new password must differ from the current one.', 'newPassword');
  }
  account.password = newPassword;
  account.passwordExpired = false;
}

function currentStaffContext(call: Call) {
  const { staff, facility } = call;
  // The renewed token carries the facility, so later calls that name none are still about this
  // one.
  call.renewedToken = call.tokens.renew(call.token, facility.id);
  return {
    staffId: staff.staffId,
    permissions: staff.permissions,
    roles: staff.roles.map((role) => role.id),
    preferences: staff.preferences,
    facilityData: { id: facility.id, url: facility.url, name: facility.name, isChain: facility.isChain },
    isAssignable: staff.isAssignable,
  };
}

function setPreference(call: Call) {
  const { staff } = call;
  if (call.params.staffId !== staff.staffId) throw refuse.permission();
  const preference = call.body.record('preference');
  const key = preference.text('key');
  // Drops the old entry for the key and adds the new one at the end, so a key occurs once: setting
  // a in [a, b] gives [b, a].
  staff.preferences = [
    ...staff.preferences.filter((one) => one.key !== key),
    { key, value: preference.text('value') },
  ];
}

/** The app's settings belong to the person alone. */
function ownProfile({ account, params }: Call): Record<string, string> {
  if (params.userId !== account.id) throw refuse.permission();
  // This is the stored object and no copy; SaveExtendedData depends on that, as it writes into it.
  return account.profile;
}

/** Without a token: whoever calls these is about to get one. */
export const openSessionArea: Area = {
  'POST general/application/{app}/Login': login,
  'POST general/application/{app}/ChangePassword': changePassword,
};

export const sessionArea: Area = {
  'POST general/application/{app}/GetLoginStatus': (call) => {
    call.renewedToken = call.tokens.renew(call.token);
  },
  'POST general/application/{app}/Me': (call) => userOf(call.account),
  'POST general/application/{app}/Logout': (call) => {
    // The mark is on the sign-in and not on the token, so tokens renewed from the same sign-in end
    // with it.
    call.token.signIn.ended = true;
  },
  'POST general/Core/User/{userId}/GetMyAccountFacilities': (call) =>
    call.account.facilities.map(accountFacility),
  'POST general/{fu}/application/{app}/GetCurrentStaffContext': currentStaffContext,
  'GET core/v2/pro/facility/ExtendedSettings': ({ facility }) => ({
    oldExtendedSettings: facility.oldExtendedSettings,
    extendedSettings: facility.extendedSettings,
  }),
  'POST general/{fu}/Core/Staff/{staffId}/SetPreference': setPreference,
  'POST general/{fu}/Core/User/{userId}/GetExtendedProfile': (call) => ({ profile: ownProfile(call) }),
  'POST general/{fu}/Core/User/{userId}/SaveExtendedData': (call) => {
    saveTexts(ownProfile(call), call.body.record('data'));
  },
  'GET core/v2/pro/authentication/OneTimeToken': (call) => ({ token: call.tokens.issueOneTime(call.token) }),
};
