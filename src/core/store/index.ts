import { configureStore } from '@reduxjs/toolkit'
import { useDispatch, useSelector } from 'react-redux'
import { smallReducers } from './slices'
import { userReducer } from './user'

export * from './slices'
export * from './user'

export const store = configureStore({ reducer: { user: userReducer, ...smallReducers } })

export type RootState = ReturnType<typeof store.getState>
export type AppDispatch = typeof store.dispatch

export const useAppSelector = useSelector.withTypes<RootState>()
export const useAppDispatch = useDispatch.withTypes<AppDispatch>()
