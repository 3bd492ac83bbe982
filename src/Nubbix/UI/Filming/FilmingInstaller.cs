using Nubbix.Game.Filming;
using Nubbix.UI.Debug;

namespace Nubbix.UI.Filming;

public static class FilmingInstaller
{
    public static void Install(Container container)
    {
        container.Resolve<Scenes>().Register(MirrorScene.Name, () => new MirrorScene());
        container.Lazy<VideoAlbum>();
        container.AddScreen<VideoRecordingScreen>(NavigatorId.RootScreens, VideoRecordingScreen.Template);
        container.AddScreen<VideoPlaybackScreen>(NavigatorId.RootScreens, VideoPlaybackScreen.Template);
        container.AddScreen<VideoProcessingScreen>(NavigatorId.RootAlerts, VideoProcessingScreen.Template);
        container.AddScreen<VideoRecorderCameraFieldAlert>(NavigatorId.RootAlerts, VideoRecorderCameraFieldAlert.Template);
        container.AddScreen<DiscardRecordingModal>(NavigatorId.RootModals, DiscardRecordingModal.Template);
        container.AddScreen<FilmNewsModal>(NavigatorId.RootModals, FilmNewsModal.Template);
        container.Value(new DebugRow("Film", ("out of view", () => container.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Enqueue<VideoRecorderCameraFieldAlert>())));
        container.AddTexts(
            ("mood/film", "Film"), ("film/coming", "Your film is coming!"), ("film/no-face", "Where are you?"), ("film/taunt", "Make a silly face!"),
            ("film/by-mouse", "Move the mouse, and hold its button to open the mouth. The arrow keys wink."),
            ("film/save", "Save"), ("film/saving", "Saving…"), ("film/saved", "Saved!"), ("film/place", "Your film is in the folder"), ("film/folder", "Show folder"), ("film/understood", "All right"),
            ("film/discard-title", "Throw this film away?"), ("film/discard-story", "It isn't saved yet."), ("film/discard", "Throw away"), ("film/keep", "Go back"),
            ("film/failed", "No film this time"), ("film/failed-story", "Something went wrong while it was made. Your recording is still there: try once more."),
            ("film/unsaved", "Not saved"), ("film/unsaved-story", "The film doesn't fit into your Videos folder, or nothing can be written there."),
            ("film/webm", "Saved as WebM"), ("film/webm-story", "For a file that every phone plays, install ffmpeg."));
    }
}
