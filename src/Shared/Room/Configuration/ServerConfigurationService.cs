using System.ComponentModel.DataAnnotations;
using System.Text.Json;
using GameServerProtocol.Sources.Extensions;
using GameServerProtocol.Sources.Logger;

namespace GameServerCommon.Services.Configuration;

/// <summary>Reads a server's configuration from the JSON files in the folder "Configs", by default beside the program.</summary>
public sealed class ServerConfigurationService(string? directory = null) : IServerConfigurationService
{
    private static readonly (Type Type, ServerConfigurationAttribute Attribute)[] Configs =
        [.. TypeScan.Marked<ServerConfigurationAttribute>()];

    [Dependency] private readonly ILogger _Logger = null!;

    private readonly string _folder = Path.Combine(directory ?? AppContext.BaseDirectory, "Configs");

    public void LoadAndRegisterConfigs(Container container)
    {
        foreach (var (type, attribute) in Configs)
            container.RegisterInstanceAs(type, Load(type, Path.Combine(_folder, attribute.FileName)));
    }

    private object Load(Type type, string path)
    {
        try
        {
            object config = JsonSerializer.Deserialize(File.ReadAllText(path), type)
                ?? throw new JsonException("The file holds no record.");
            Validator.ValidateObject(config, new ValidationContext(config), validateAllProperties: true);
            return config;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException or ValidationException)
        {
            object standard = Activator.CreateInstance(type)!;
            _Logger.LogError($"cannot use {path}, going on with {standard}: {(exception as JsonException)?.Describe() ?? exception.Message}");
            return standard;
        }
    }
}
