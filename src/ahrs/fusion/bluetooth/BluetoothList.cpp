/*
 * Fills a dialog's list box with Bluetooth devices and turns the selected row into a device that
 * has answered. The vector `devices` and the rows of the box run in parallel, so a row's index is
 * also the device's index: whatever changes the vector must call `showDevices` before a row is
 * used again. The saved choice lives in `config`, which `loadChoice` fills and `storeChoice`
 * replaces and writes.
 */
#include "ahrs/fusion/bluetooth/BluetoothList.h"

#include "ahrs/fusion/bluetooth/RFCommSocket.h"
#include "core/IMessages.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/windows/MessageBox.h"
#include "sensors/ISensorContext.h"

BluetoothList::BluetoothList(ISensorContext& context, irr::gui::IGUIListBox* box)
    : context(context), box(box) {
  box->setItemHeight(context.getRecommendedButtonHeight());
}

ReceiverChoice::Mode BluetoothList::loadChoice() {
  config = ReceiverChoice::load(context.getPath(ReceiverChoice::file));
  // The remembered device becomes the only row, so the pilot can connect again without a search.
  if (!config.device.name.empty()) devices = {config.device};
  showDevices();
  return config.mode;
}

void BluetoothList::runBluetoothDiscovery() {
  showState(context.getIrrlichtDevice(), L"Searching for Bluetooth\u00AE devices. Please wait...");
  devices.clear();
  const DiscoveryResult result = discoverBluetoothDevices(devices);
  showDevices();
  if (result == DiscoveryResult::NO_BLUETOOTH)
    tell(L"Error: Bluetooth\u00AE not available or switched off.");
  else if (result == DiscoveryResult::FAILED)
    tell(L"Error while searching for devices.");
  else if (devices.empty())
    tell(L"No compatible Bluetooth\u00AE devices found.");
}

std::optional<BluetoothDevice> BluetoothList::connectToSelected() {
  // Irrlicht gives -1 when no row is selected, which is no valid index into `devices`.
  if (box->getSelected() < 0) {
    tell(L"Error: No Bluetooth\u00AE device selected.");
    return {};
  }
  showState(context.getIrrlichtDevice(), L"Please wait...");
  const BluetoothDevice& device = devices[box->getSelected()];
  RFCommSocket socket;
  const bool isConnected = socket.connectSocket(device.address);
  // The link is only a trial: it is closed whatever the outcome, and the caller gets the device,
  // not a connection.
  socket.closeSocket();
  if (isConnected) return device;
  tell(L"Error: Unable to connect to: " + convertUtf8ToWString(device.describe()));
  return {};
}

void BluetoothList::storeChoice(ReceiverChoice::Mode mode, const std::optional<BluetoothDevice>& device) {
  constexpr int readingTime = 10000;
  config = {mode, device.value_or(config.device)};
  if (!config.save(context.getPath(ReceiverChoice::file)))
    context.getMessages().setMessage(this, "The choice of the GNSS receiver can't be saved.",
                                     IMessages::MC_YELLOW, readingTime);
}

void BluetoothList::showDevices() {
  box->clear();
  for (const BluetoothDevice& device : devices) box->addItem(convertUtf8ToWString(device.describe()).c_str());
  box->setSelected(devices.empty() ? -1 : 0);
}

void BluetoothList::tell(const std::wstring& text) { new MessageBox(context.getIrrlichtDevice(), text); }
