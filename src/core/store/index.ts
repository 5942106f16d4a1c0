/*
 * Joins the slices' reducers into one store and ties it to the session: each login or log-out
 * resets the fields that belong to an account.
 */
import { configureStore } from '@reduxjs/toolkit'
import { useDispatch, useSelector } from 'react-redux'
import { onNewSession } from '@/core/session/secrets'
import { forgetAccount } from './fields'
import { homeReducer } from './home'
import { smallReducers } from './slices'
import { userReducer } from './user'

export * from './home'
export * from './slices'
export * from './user'

/**
 * Each key must equal the name given to `fields`, because the selectors read `root[name]`.
 */
export const store = configureStore({ reducer: { user: userReducer, home: homeReducer, ...smallReducers } })

onNewSession(() => store.dispatch(forgetAccount()))

export type RootState = ReturnType<typeof store.getState>
export type AppDispatch = typeof store.dispatch

/** Empty until the account has loaded, which is later than the login. */
export const accountId = () => String(store.getState().user.userInfo.user_id)

export const useAppSelector = useSelector.withTypes<RootState>()
export const useAppDispatch = useDispatch.withTypes<AppDispatch>()
