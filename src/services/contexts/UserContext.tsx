import { createContext, type ReactNode, useCallback, useContext, useMemo, useState } from 'react';

interface UserContextValue {
  /** Signed in, and a facility chosen: there is something to show. */
  user: boolean;
  /** Why the sign-in form shows: the platform had ended the session. */
  sessionExpired: boolean;
  setUser: (user: boolean, reason?: { sessionExpired?: boolean }) => void;
}

/** Empty outside a provider. */
export const UserContext = createContext<Partial<UserContextValue>>({});

export function UserProvider({ children }: { children: ReactNode }) {
  const [state, setState] = useState({ user: false, sessionExpired: false });
  const setUser = useCallback<UserContextValue['setUser']>(
    (user, { sessionExpired = false } = {}) => setState({ user, sessionExpired }),
    [],
  );
  const value = useMemo(() => ({ ...state, setUser }), [state, setUser]);
  return <UserContext.Provider value={value}>{children}</UserContext.Provider>;
}

export function useUser(): Partial<UserContextValue> {
  return useContext(UserContext);
}
