using System.Text.Json;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Services.LocalizationParser;

public sealed record SerializableEntry(string Language, string Text);

public sealed record SerializablePhrase(string Key, SerializableEntry[] Entries);

/// <summary>Overrides localized texts with two lists from the remote config. "_phrasesOverrideB" is applied last and wins over "_phrasesOverrideA".</summary>
public sealed class LocalizationParserService(IRemoteConfigService remoteConfig, Localization localization, Log log)
{
    public void Bootstrap()
    {
        log.Message("Bootstrap called for LOCALIZATION");
        Apply("_phrasesOverrideA", "Unable to parse low priority localization entities");
        Apply("_phrasesOverrideB", "Unable to parse high priority localization entities");
    }

    private void Apply(string remoteKey, string failure)
    {
        try
        {
            // read the phrases one by one, so that an invalid one doesn't discard those before it
            foreach (var json in ParameterVariant.Read<JsonElement[]>(remoteConfig.GetValue(remoteKey).StringValue))
            {
                var phrase = ParameterVariant.Read<SerializablePhrase>(json.GetRawText());
                foreach (var entry in phrase.Entries)
                    localization.Replace(entry.Language, phrase.Key, entry.Text);
            }
        }
        catch (Exception exception)
        {
            log.Error(failure, exception);
        }
    }
}
