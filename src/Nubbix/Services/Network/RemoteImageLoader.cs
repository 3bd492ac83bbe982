using System.Security.Cryptography;
using System.Text;

namespace Nubbix.Services.Network;

/// <summary>Pictures from afar, by their addresses. Each is downloaded once and then kept beside the player's data.</summary>
public sealed class RemoteImageLoader(IWeb web, DataFolder folder, Preferences preferences, Lifetime life, Log log)
{
    private const int MostBytes = 5_000_000, MostPixels = 2048 * 2048;

    private readonly Dictionary<string, Task<Texture?>> _loading = [];

    public bool ImageCached(string imageUrl) => preferences.GetInt(GetHash(imageUrl)) != 0;

    /// <summary>Null if there is no such picture now; the next call tries again.</summary>
    public async Task<Texture?> GetTexture(string imageUrl)
    {
        if (!_loading.TryGetValue(imageUrl, out var loading))
            _loading[imageUrl] = loading = Load(imageUrl);
        var texture = await loading;
        if (texture is null)
            _loading.Remove(imageUrl);
        return texture;
    }

    private async Task<Texture?> Load(string imageUrl) => LoadFromDisk(imageUrl) ?? await LoadFromWeb(imageUrl);

    private Texture? LoadFromDisk(string imageUrl)
    {
        if (!ImageCached(imageUrl))
            return null;
        var texture = folder.ReadCopy(GetHash(imageUrl)) is { } file ? Read(file, imageUrl) : null;
        if (texture is null)
            preferences.Delete(GetHash(imageUrl));
        return texture;
    }

    private async Task<Texture?> LoadFromWeb(string imageUrl)
    {
        var answer = await web.Send(imageUrl, life, mostBytes: MostBytes);
        if (!answer.IsGood || Read(answer.Body, imageUrl) is not { } texture)
            return null;
        folder.WriteCopy(GetHash(imageUrl), PictureReader.ToPng(answer.Body));
        preferences.SetInt(GetHash(imageUrl), 1);
        return texture;
    }

    private Texture? Read(byte[] picture, string imageUrl)
    {
        try
        {
            return PictureReader.Read(new MemoryStream(picture), MostPixels);
        }
        catch (InvalidDataException exception)
        {
            log.Warning($"{imageUrl} can't be shown: {exception.Message}");
            return null;
        }
    }

    /// <summary>A name that every computer takes for a file.</summary>
    private static string GetHash(string url) => Convert.ToBase64String(MD5.HashData(Encoding.UTF8.GetBytes(url))).Replace('/', '1');
}
