namespace Engine;

/// <summary>Describes one asset type: its file extension, its reader, and the placeholder used when reading fails.</summary>
internal sealed record AssetKind<T>(string Extension, Func<string, T> Read, Func<T> StandIn);

internal static class AssetKind
{
    private static readonly Dictionary<Type, object> Kinds = new()
    {
        [typeof(Model)] = new AssetKind<Model>(".glb", ModelReader.Read, StandIns.Model),
        [typeof(Texture)] = new AssetKind<Texture>(".png", PictureReader.Read, StandIns.Texture),
        [typeof(Sprite)] = new AssetKind<Sprite>(".png", PictureReader.ReadSprite, () => new Sprite(StandIns.Texture())),
        [typeof(AudioClip)] = new AssetKind<AudioClip>(".wav", WavFile.Read, () => AudioClip.Silence),
        [typeof(VideoClip)] = new AssetKind<VideoClip>(".mp4", Video, () => new VideoClip("")),
    };

    public static AssetKind<T> Of<T>() => Kinds.TryGetValue(typeof(T), out var kind)
        ? (AssetKind<T>)kind
        : throw new ArgumentException($"{typeof(T).Name} is not an asset type");

    private static VideoClip Video(string file) => File.Exists(file) ? new VideoClip(file) : throw new FileNotFoundException(null, file);
}
