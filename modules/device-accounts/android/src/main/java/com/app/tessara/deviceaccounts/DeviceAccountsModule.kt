package com.app.tessara.deviceaccounts

import android.accounts.AccountManager
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** The accounts that the phone's owner has signed in to, as far as the app may see them. */
class DeviceAccountsModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("DeviceAccounts")

    AsyncFunction("getAccountNames") { type: String ->
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      AccountManager.get(context).getAccountsByType(type).map { it.name }
    }
  }
}
