using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Brakmoor.Services.Http;

/// <summary>The self-signed certificate of services that run alone. Games trust it by the hash of its public key.</summary>
internal static class ServerCertificate
{
    public const string FileName = "certificate.pfx";

    private const int ValidYears = 30;

    public static X509Certificate2 LoadOrCreate(string dataFolder, TimeProvider time)
    {
        string path = Path.Combine(dataFolder, FileName);
        if (!File.Exists(path))
            SecretFile.Write(path, Create(time.GetUtcNow()));

        try
        {
            return X509CertificateLoader.LoadPkcs12FromFile(path, password: null);
        }
        catch (CryptographicException damage)
        {
            throw new InvalidDataException($"{path} is damaged: {damage.Message}", damage);
        }
    }

    private static byte[] Create(DateTimeOffset now)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Brakmoor services", key, HashAlgorithmName.SHA256);
        using var certificate = request.CreateSelfSigned(now.AddDays(-1), now.AddYears(ValidYears));
        return certificate.Export(X509ContentType.Pkcs12);
    }
}
