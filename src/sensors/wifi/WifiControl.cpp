/*
 * Lets a dialog ask the pilot, and sends him to the system's settings if he wants to join a
 * network.
 */
#include "sensors/wifi/WifiControl.h"

#include "gui/ICommonAppContext.h"
#include "gui/windows/MessageBox.h"
#include "sensors/wifi/NetworkDialog.h"

void WifiControl::gotoWifiSettings() {
  new MessageBox(context.getIrrlichtDevice(),
                 L"Not supported on your operating system.\nPlease go to the Wi-Fi settings manually.");
}

WifiControl::Choice WifiControl::setup() {
  // The dialog is a temporary, gone before gotoWifiSettings opens its message.
  const Choice choice = NetworkDialog(context, *this).run();
  if (choice == JOINS_NETWORK) gotoWifiSettings();
  return choice;
}
