#!/usr/bin/python3
"""A browser window for WebKitWebDriver, with a lasting profile, a mock camera and downloads.

WebKit's own MiniBrowser acts as a private window when it is automated, so it has no file system.
The profile and the downloads go into the folder that HOME names.
"""
import os

import gi

gi.require_version('Gtk', '3.0')
gi.require_version('WebKit2', '4.1')
from gi.repository import Gtk, WebKit2

HOME = os.environ['HOME']

# Safari has these turned on, WebKitGTK does not.
STORAGE_FEATURES = {
    'FileSystem', 'AccessHandle', 'FileSystemWritableStream', 'StorageAPI', 'StorageAPIEstimate',
}

# The mock camera is painted in software, which is too slow at the 4K that the app asks for.
SMALL_CAMERA = '''
if (window.MediaDevices) {
  const { getUserMedia } = MediaDevices.prototype;
  MediaDevices.prototype.getUserMedia = function ({ video }) {
    return getUserMedia.call(this, { video: { ...video, width: 640, height: 480, frameRate: 15 } });
  };
}
'''


def create_settings():
    settings = WebKit2.Settings(enable_media_stream=True, enable_mock_capture_devices=True)
    features = WebKit2.Settings.get_all_features()
    for feature in map(features.get, range(features.get_length())):
        if feature.get_identifier() in STORAGE_FEATURES:
            settings.set_feature_enabled(feature, True)
    return settings


def allow_permission(_view, request):
    request.allow()
    return True


def choose_destination(download, name):
    download.set_destination(f'file://{HOME}/{name}')
    return True


def start_automation(_context, session):
    info = WebKit2.ApplicationInfo()
    info.set_name('webkit-window')
    info.set_version(1, 0, 0)
    session.set_application_info(info)
    session.connect('create-web-view', lambda *_: view)


context = WebKit2.WebContext(website_data_manager=WebKit2.WebsiteDataManager(
    base_data_directory=f'{HOME}/data', base_cache_directory=f'{HOME}/cache'))
context.set_automation_allowed(True)
context.connect('automation-started', start_automation)
context.connect('download-started',
                lambda _, download: download.connect('decide-destination', choose_destination))

view = WebKit2.WebView(
    web_context=context, settings=create_settings(), is_controlled_by_automation=True)
view.get_user_content_manager().add_script(WebKit2.UserScript(
    SMALL_CAMERA, WebKit2.UserContentInjectedFrames.TOP_FRAME,
    WebKit2.UserScriptInjectionTime.START))
view.connect('permission-request', allow_permission)
view.connect('web-process-terminated', lambda _, reason: print('The page ended:', reason, flush=True))

window = Gtk.Window(default_width=390, default_height=844)
window.add(view)
window.show_all()
view.load_uri('about:blank')
Gtk.main()
