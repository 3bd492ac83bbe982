using System.Security.Cryptography;
using System.Text;

namespace Nubbix.Services.Network;

/// <summary>Downloads images by URL and caches them in the data folder.</summary>
public sealed class RemoteImageLoader(IWeb web, DataFolder folder, Preferences preferences, Lifetime life, Log log)
{
    private const int MaxBytes = 5_000_000, MaxPixels = 2048 * 2048;

    private readonly Dictionary<string, Task<Texture?>> _loading = [];

    public bool ImageCached(string imageUrl) => preferences.GetInt(GetHash(imageUrl)) != 0;

    /// <summary>Returns null if the image can't be loaded; the next call retries.</summary>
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
        var answer = await web.Send(imageUrl, life, seconds: 60, mostBytes: MaxBytes);
        if (!answer.IsGood)
            log.Message($"The picture \"{imageUrl}\" can't be loaded: {answer.Failure}");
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
            return PictureReader.Read(new MemoryStream(picture), MaxPixels);
        }
        catch (InvalidDataException exception)
        {
            log.Warning($"{imageUrl} can't be shown: {exception}");
            return null;
        }
    }

    /// <summary>Hashes the URL into a file name that is valid on every system.</summary>
    private static string GetHash(string url) => Convert.ToBase64String(MD5.HashData(Encoding.UTF8.GetBytes(url))).Replace('/', '1');
}
